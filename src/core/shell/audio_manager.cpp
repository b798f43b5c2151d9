#include "core/shell/audio_manager.h"

#include <algorithm>

#include "core/constants/game_resource_format.h"
#include "engine/base/random.h"

namespace {

constexpr float FadeSeconds = 2;
// A skill strikes eight plates at once, and a close button and the panel that it closes ask for the same sound. The ear
// takes copies so close together, or variations, for a single one that is too loud.
constexpr float OneSoundSeconds = 0.05f;

}  // namespace

void AudioManager::PlayAudio(AudioId id, AudioLayer layer) {
  if (AudioManager* manager = Instance()) manager->PlayOnce(id, layer);
}

void AudioManager::PlayAudio(std::initializer_list<AudioId> ids, AudioLayer layer) {
  AudioManager* manager = Instance();
  if (!manager) return;
  const auto hasJustStarted = [manager](AudioId variation) { return manager->HasJustStarted(variation); };
  if (std::ranges::none_of(ids, hasJustStarted)) manager->PlayOnce(Random::Looks().Pick(ids), layer);
}

bool AudioManager::HasJustStarted(AudioId id) const {
  const auto last = startedAt.find(id);
  return last != startedAt.end() && now - last->second < OneSoundSeconds;
}

void AudioManager::Awake() {
  if (!BecomeInstance(*this)) return;
  node.SurviveSceneChange();
}

void AudioManager::PlayOnce(AudioId id, AudioLayer layer) {
  auto& [isOn, sources] = LayerOf(layer);
  if (!enableThis || !isOn || id == AudioId::Undefined || HasJustStarted(id)) return;
  startedAt[id] = now;
  auto idle = std::find_if(sources.begin(), sources.end(), [](const auto& source) { return !source->IsPlaying(); });
  if (idle == sources.end()) idle = sources.insert(idle, Audio::Get().NewSource());
  (*idle)->Play(GameResourceFormat::GetAudioString(id));
}

int AudioManager::LoopAudio(AudioId id, AudioLayer layer, bool doFade) {
  if (!enableThis || id == AudioId::Undefined) return NoLoop;
  return StartLoop({.id = id, .layer = layer, .volume = doFade ? 0.f : 1.f});
}

int AudioManager::StartLoop(Loop loop) {
  int handle = 0;
  while (loops.contains(handle)) ++handle;
  FollowLayer(loops[handle] = std::move(loop));
  return handle;
}

void AudioManager::StopLoop(int handle, bool doFade) {
  if (!enableThis) return;
  const auto stopped = loops.extract(handle);
  if (!stopped) return;
  Loop& loop = stopped.mapped();
  places[loop.id] = loop.place;
  if (doFade && loop.source) fadingOut.push_back(std::move(loop));
}

// The old piece fades out while the new one fades in.
void AudioManager::SetBGM(AudioId id) {
  if (!enableThis || id == currentMusic) return;
  currentMusic = id;
  StopLoop(musicLoop, true);
  musicLoop = id == AudioId::Undefined ? NoLoop : StartLoop(TakeBack(id));
}

// Bosses interrupt the music of their world every minute. If it began anew each time, only its first half would ever be
// heard, and a boss who falls at once would make it stumble.
AudioManager::Loop AudioManager::TakeBack(AudioId music) {
  const auto fading = std::find_if(fadingOut.begin(), fadingOut.end(), [music](const Loop& loop) {
    return loop.id == music && loop.layer == AudioLayer::BGM;
  });
  if (fading == fadingOut.end()) return {.id = music, .layer = AudioLayer::BGM, .volume = 0, .place = places[music]};
  Loop loop = std::move(*fading);
  fadingOut.erase(fading);
  return loop;
}

void AudioManager::FollowLayer(Loop& loop) {
  if (!LayerOf(loop.layer).isOn) {
    loop.source.reset();
    loop.place = 0;
  } else if (!loop.source) {
    loop.source = Audio::Get().NewSource();
    loop.source->Loop(GameResourceFormat::GetAudioString(loop.id), loop.volume, loop.place);
  }
}

void AudioManager::FadeInAudio(Loop& loop, float seconds) {
  if (loop.volume == 1) return;
  loop.volume = std::min(1.f, loop.volume + seconds / FadeSeconds);
  loop.source->SetVolume(loop.volume);
}

void AudioManager::FadeOutAudio(Loop& loop, float seconds) {
  loop.volume = std::max(0.f, loop.volume - seconds / FadeSeconds);
  loop.source->SetVolume(loop.volume);
}

void AudioManager::Update(float seconds) {
  now += seconds;
  for (auto& [handle, loop] : loops) {
    if (!loop.source) continue;
    loop.place += seconds;
    FadeInAudio(loop, seconds);
  }
  for (Loop& loop : fadingOut) FadeOutAudio(loop, seconds);
  std::erase_if(fadingOut, [](const Loop& loop) { return loop.volume == 0; });
}

void AudioManager::SetLayerState(AudioLayer layer, bool isOn) {
  LayerOf(layer).isOn = isOn;
  if (!isOn) LayerOf(layer).sources.clear();
  std::erase_if(fadingOut, [this](const Loop& loop) { return !LayerOf(loop.layer).isOn; });
  for (auto& [handle, loop] : loops) FollowLayer(loop);
}
