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

// Without a device, a sound plays this long.
constexpr double SilentSeconds = 1;
// A server that hangs plays none to its end.
constexpr double LongestSeconds = 10;
// A sound that had to wait longer for the device is left out.
constexpr double LatestSeconds = 0.25;

std::filesystem::path FileOf(std::string_view clip) { return AssetsFolder() / (std::string(clip) + ".ogg"); }

// Turns everything down for a moment where many sounds together would be too loud for the device.
void Limit(void*, Uint8* stream, int length) {
  constexpr float Loudest = 0.95f;
  constexpr float Recovery = 1.f / AudioDevice::SampleRate;  // A second from silence to full.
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
  if (!device.End()) return;
  for (const auto& [clip, effect] : effects) Mix_FreeChunk(effect);
}

std::unique_ptr<Audio::Source> Audio::NewSource() {
  const auto free = std::find(sources.begin(), sources.end(), nullptr);
  const int channel = int(free - sources.begin());
  if (free == sources.end()) {
    sources.push_back(nullptr);
    if (device.IsOpen()) Mix_AllocateChannels(int(sources.size()));
  }
  std::unique_ptr<Source> source(new Source(channel));
  sources[channel] = source.get();
  return source;
}

void Audio::SetPaused(bool paused) {
  if (!device.IsOpen()) return;
  if (paused || !isHeard) {
    Mix_Pause(-1);
  } else {
    Mix_Resume(-1);
  }
}

void Audio::SetHeard(bool heard) {
  if (heard != isHeard) {
    isHeard = heard;
    SetPaused(false);
  }
  const auto isPlaying = [](const Source* source) { return source && source->IsPlaying(); };
  if (!device.Follow(isEnabled && isHeard && std::ranges::any_of(sources, isPlaying))) return;
  Mix_AllocateChannels(int(sources.size()));
  Mix_SetPostMix(Limit, nullptr);
  for (Source* source : sources) {
    if (source) source->Start();
  }
}

Mix_Chunk* Audio::Effect(const std::string& clip) {
  const auto [found, isNew] = effects.try_emplace(clip, nullptr);
  if (isNew) {
    found->second = Mix_LoadWAV(FileOf(clip).c_str());
    if (!found->second) LogWarning(FileOf(clip).string() + " stays silent: " + Mix_GetError());
  }
  return found->second;
}

Audio::Source::Source(int c) : channel(c) {}

Audio::Source::~Source() {
  Stop();
  Get().sources[channel] = nullptr;
}

void Audio::Source::Begin(std::string_view newClip, float newVolume, bool isLoop) {
  Stop();
  clip = newClip;
  volume = newVolume;
  loops = isLoop;
  startedAt = Clock::Get().Monotonic();
}

void Audio::Source::Play(std::string_view newClip) {
  Begin(newClip, 1, false);
  Start();
}

void Audio::Source::Loop(std::string_view newClip, float newVolume, double from) {
  Begin(newClip, newVolume, true);
  if (!Get().isEnabled) return;
  music = MusicStream::Open(FileOf(clip), from);
  if (!music) LogWarning(FileOf(clip).string() + " stays silent: it cannot be read.");
  Start();
}

// If there is a device. Otherwise it is called again once there is one.
void Audio::Source::Start() {
  if (!Get().device.IsOpen() || clip.empty()) return;
  SetVolume(volume);
  if (music) {
    music->PlayOn(channel);
    if (!Get().isHeard) Mix_Pause(channel);
  } else if (!loops && Get().isHeard && Clock::Get().Monotonic() - startedAt < LatestSeconds) {
    if (Mix_Chunk* effect = Get().Effect(clip)) Mix_PlayChannel(channel, effect, 0);
  }
}

void Audio::Source::Stop() {
  if (Get().device.IsOpen()) Mix_HaltChannel(channel);
  music.reset();
  clip.clear();
}

void Audio::Source::SetVolume(float newVolume) {
  volume = newVolume;
  if (!Get().device.IsOpen()) return;
  Mix_Volume(channel, int(std::lround(std::clamp(volume, 0.f, 1.f) * MIX_MAX_VOLUME)));
}

bool Audio::Source::IsPlaying() const {
  if (clip.empty()) return false;
  if (loops) return true;
  const double seconds = Clock::Get().Monotonic() - startedAt;
  return Get().device.IsOpen() ? Mix_Playing(channel) && seconds < LongestSeconds : seconds < SilentSeconds;
}
