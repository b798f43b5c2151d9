#include "core/shell/audio_manager.h"

#include <algorithm>

#include "core/constants/game_resource_format.h"
#include "engine/base/random.h"

namespace {

constexpr float FadeSeconds = 2;
// A skill strikes eight plates at once, and a close button and the panel that it closes ask for the same sound. The ear
// takes copies so close together for a single one that is too loud.
constexpr float OneSoundSeconds = 0.05f;

}  // namespace

void AudioManager::PlayAudio(AudioId id, AudioLayer layer) {
  if (AudioManager* manager = Instance()) manager->PlayOnce(id, layer);
}

void AudioManager::PlayAudio(std::initializer_list<AudioId> ids, AudioLayer layer) {
  PlayAudio(Random::Game().Pick(ids), layer);
}

void AudioManager::Awake() {
  if (!BecomeInstance(*this)) return;
  node.SurviveSceneChange();
}

void AudioManager::PlayOnce(AudioId id, AudioLayer layer) {
  auto& [isOn, sources] = LayerOf(layer);
  if (!enableThis || !isOn || id == AudioId::Undefined) return;
  if (!justStarted.try_emplace(id, OneSoundSeconds).second) return;
  auto idle = std::find_if(sources.begin(), sources.end(), [](const auto& source) { return !source->IsPlaying(); });
  if (idle == sources.end()) idle = sources.insert(idle, Audio::Get().NewSource());
  (*idle)->Play(GameResourceFormat::GetAudioString(id));
}

int AudioManager::LoopAudio(AudioId id, AudioLayer layer, bool doFade) {
  if (!enableThis || id == AudioId::Undefined) return NoLoop;
  int handle = 0;
  while (loops.contains(handle)) ++handle;
  FollowLayer(loops[handle] = {.id = id, .layer = layer, .volume = doFade ? 0.f : 1.f});
  return handle;
}

void AudioManager::StopLoop(int handle, bool doFade) {
  if (!enableThis) return;
  const auto stopped = loops.extract(handle);
  if (stopped && doFade && stopped.mapped().source) fadingOut.push_back(std::move(stopped.mapped()));
}

// The old piece fades out while the new one fades in.
void AudioManager::SetBGM(AudioId id) {
  if (!enableThis || id == currentMusic) return;
  currentMusic = id;
  StopLoop(musicLoop, true);
  musicLoop = LoopAudio(id, AudioLayer::BGM, true);
  if (musicLoop != NoLoop) TakeBack(loops.at(musicLoop));
}

// A boss who falls at once must not make the music of his world begin anew.
void AudioManager::TakeBack(Loop& loop) {
  const auto fading = std::find_if(fadingOut.begin(), fadingOut.end(),
                                   [&loop](const Loop& old) { return old.id == loop.id && old.layer == loop.layer; });
  if (fading == fadingOut.end()) return;
  loop = std::move(*fading);
  fadingOut.erase(fading);
}

void AudioManager::FollowLayer(Loop& loop) {
  if (!LayerOf(loop.layer).isOn) return loop.source.reset();
  if (loop.source) return;
  loop.source = Audio::Get().NewSource();
  loop.source->Play(GameResourceFormat::GetAudioString(loop.id), loop.volume, true);
}

void AudioManager::FadeInAudio(Loop& loop, float seconds) {
  if (!loop.source || loop.volume == 1) return;
  loop.volume = std::min(1.f, loop.volume + seconds / FadeSeconds);
  loop.source->SetVolume(loop.volume);
}

void AudioManager::FadeOutAudio(Loop& loop, float seconds) {
  loop.volume = std::max(0.f, loop.volume - seconds / FadeSeconds);
  loop.source->SetVolume(loop.volume);
}

void AudioManager::Update(float seconds) {
  std::erase_if(justStarted, [seconds](auto& started) { return (started.second -= seconds) <= 0; });
  for (auto& [handle, loop] : loops) FadeInAudio(loop, seconds);
  for (Loop& loop : fadingOut) FadeOutAudio(loop, seconds);
  std::erase_if(fadingOut, [](const Loop& loop) { return loop.volume == 0; });
}

void AudioManager::SetLayerState(AudioLayer layer, bool isOn) {
  LayerOf(layer).isOn = isOn;
  if (!isOn) LayerOf(layer).sources.clear();
  std::erase_if(fadingOut, [this](const Loop& loop) { return !LayerOf(loop.layer).isOn; });
  for (auto& [handle, loop] : loops) FollowLayer(loop);
}
