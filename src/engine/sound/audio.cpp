#include "engine/sound/audio.h"

#include <SDL.h>
#include <SDL_mixer.h>

#include <algorithm>
#include <cmath>
#include <filesystem>

#include "engine/base/log.h"
#include "engine/sound/music_stream.h"
#include "engine/system/clock.h"
#include "engine/system/folders.h"

namespace {

constexpr int SampleRate = 44100;

// Without a device, a sound plays this long.
constexpr double SilentSeconds = 1;

std::filesystem::path FileOf(std::string_view clip) { return AssetsFolder() / (std::string(clip) + ".ogg"); }

// Asked first, since some drivers fill the terminal with complaints when one opens a device that is not there.
bool HasDevice() {
  if (SDL_InitSubSystem(SDL_INIT_AUDIO) != 0) return false;
  if (SDL_GetNumAudioDevices(0) != 0) return true;
  SDL_QuitSubSystem(SDL_INIT_AUDIO);  // There may be one at the next look.
  return false;
}

// Turns everything down for a moment where many sounds together would be too loud for the device.
void Limit(void*, Uint8* stream, int length) {
  constexpr float Loudest = 0.95f;
  constexpr float Recovery = 1.f / SampleRate;  // A second from silence to full.
  static float gain = 1;
  auto* samples = reinterpret_cast<float*>(stream);
  for (int i = 0; i + 1 < length / int(sizeof(float)); i += 2) {
    const float peak = std::max(std::abs(samples[i]), std::abs(samples[i + 1]));
    gain = std::min(1.f, gain + Recovery);
    if (peak * gain > Loudest) gain = Loudest / peak;
    samples[i] *= gain;
    samples[i + 1] *= gain;
  }
}

}  // namespace

Audio& Audio::Get() {
  static Audio audio;
  return audio;
}

Audio::~Audio() {
  if (!isOpen) return;
  Mix_CloseAudio();
  for (const auto& [clip, effect] : effects) Mix_FreeChunk(effect);
}

bool Audio::Open() {
  if (isOpen || !isEnabled) return isOpen;
  // Floats leave room above full loudness; see Limit.
  isOpen = HasDevice() && Mix_OpenAudioDevice(SampleRate, AUDIO_F32SYS, 2, 1024, nullptr, 0) == 0;
  if (!isOpen) {
    isEnabled = false;
    LogWarning(std::string("The game is silent: ") + (HasDevice() ? Mix_GetError() : "there is no sound device."));
    return false;
  }
  Mix_AllocateChannels(int(sources.size()));
  Mix_SetPostMix(Limit, nullptr);
  SetMuted(isMuted);
  return true;
}

std::unique_ptr<Audio::Source> Audio::NewSource() {
  const auto free = std::find(sources.begin(), sources.end(), nullptr);
  const int channel = int(free - sources.begin());
  if (free == sources.end()) {
    sources.push_back(nullptr);
    if (isOpen) Mix_AllocateChannels(int(sources.size()));
  }
  std::unique_ptr<Source> source(new Source(channel));
  sources[channel] = source.get();
  return source;
}

void Audio::SetMuted(bool muted) {
  isMuted = muted;
  if (isOpen) Mix_MasterVolume(muted ? 0 : MIX_MAX_VOLUME);
}

void Audio::SetPaused(bool paused) {
  if (!isOpen) return;
  if (paused || !isHeard) {
    Mix_Pause(-1);
  } else {
    Mix_Resume(-1);
  }
}

void Audio::SetHeard(bool heard) {
  if (heard == isHeard) return;
  isHeard = heard;
  SetPaused(false);
}

bool Audio::Has(std::string_view clip) const { return std::filesystem::exists(FileOf(clip)); }

Mix_Chunk* Audio::Effect(const std::string& clip) {
  const auto [found, isNew] = effects.try_emplace(clip, nullptr);
  if (isNew) {
    found->second = Mix_LoadWAV(FileOf(clip).c_str());
    if (!found->second) LogWarning(FileOf(clip).string() + " stays silent: " + Mix_GetError());
  }
  return found->second;
}

Audio::Source::~Source() {
  Stop();
  Get().sources[channel] = nullptr;
}

// False when it cannot be heard.
bool Audio::Source::Begin(std::string_view newClip, float newVolume, bool isLoop) {
  Stop();
  clip = newClip;
  loops = isLoop;
  startedAt = Clock::Get().Monotonic();
  const bool canBeHeard = Get().Open();
  SetVolume(newVolume);
  return canBeHeard;
}

void Audio::Source::Play(std::string_view newClip, float newVolume) {
  if (!Begin(newClip, newVolume, false) || !Get().isHeard) return;
  if (Mix_Chunk* effect = Get().Effect(clip)) Mix_PlayChannel(channel, effect, 0);
}

void Audio::Source::Loop(std::string_view newClip, float newVolume, double from) {
  if (!Begin(newClip, newVolume, true)) return;
  if (!StreamMusic(FileOf(clip), channel, from))
    LogWarning(FileOf(clip).string() + " stays silent: it cannot be read.");
  if (!Get().isHeard) Mix_Pause(channel);
}

void Audio::Source::Stop() {
  if (Get().isOpen) Mix_HaltChannel(channel);
  clip.clear();
}

void Audio::Source::SetVolume(float newVolume) {
  volume = newVolume;
  if (!Get().isOpen) return;
  Mix_Volume(channel, int(std::lround(std::clamp(volume, 0.f, 1.f) * MIX_MAX_VOLUME)));
}

bool Audio::Source::IsPlaying() const {
  if (clip.empty()) return false;
  if (Get().isOpen) return Mix_Playing(channel);
  return loops || Clock::Get().Monotonic() - startedAt < SilentSeconds;
}
