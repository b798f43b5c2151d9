#include "core/shell/audio_manager.h"

#include <algorithm>

#include "core/constants/game_resource_format.h"
#include "engine/base/random.h"

namespace {

constexpr float FadeSeconds = 1;
// A skill may strike eight plates at once. More copies of its sound than this are only loud.
constexpr int MostAtOnce = 3;

}  // namespace

void AudioManager::PlayAudio(AudioId id) {
  if (AudioManager* manager = Instance()) manager->PlayEffect(id);
}

void AudioManager::PlayAudio(std::initializer_list<AudioId> ids) { PlayAudio(Random::Game().Pick(ids)); }

void AudioManager::Awake() {
  if (!BecomeInstance(*this)) return;
  node.SurviveSceneChange();
}

void AudioManager::PlayEffect(AudioId id) {
  // A close button and the panel that it closes both ask for this one.
  const int most = id == AudioId::SFX_GenericClosePress ? 1 : MostAtOnce;
  if (!enableThis || !hasEffects || id == AudioId::Undefined || startedNow[id]++ >= most) return;
  auto idle = std::find_if(effects.begin(), effects.end(), [](const auto& source) { return !source->IsPlaying(); });
  if (idle == effects.end()) idle = effects.insert(idle, Audio::Get().NewSource());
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
}

void AudioManager::FollowLayer(Loop& loop) const {
  if (!IsOn(loop.layer)) return loop.source.reset();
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
  startedNow.clear();
  for (auto& [handle, loop] : loops) FadeInAudio(loop, seconds);
  for (Loop& loop : fadingOut) FadeOutAudio(loop, seconds);
  std::erase_if(fadingOut, [](const Loop& loop) { return loop.volume == 0; });
}

void AudioManager::SetLayerState(AudioLayer layer, bool isOn) {
  (layer == AudioLayer::SFX ? hasEffects : hasMusic) = isOn;
  if (!hasEffects) effects.clear();
  std::erase_if(fadingOut, [this](const Loop& loop) { return !IsOn(loop.layer); });
  for (auto& [handle, loop] : loops) FollowLayer(loop);
}
