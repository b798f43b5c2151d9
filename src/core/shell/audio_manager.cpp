#include "core/shell/audio_manager.h"

#include <algorithm>

#include "core/shell/game_resource_format.h"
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
  if (!hasEffects || id == AudioId::Undefined || startedNow[id]++ >= most) return;
  auto idle = std::find_if(effects.begin(), effects.end(), [](const auto& source) { return !source->IsPlaying(); });
  if (idle == effects.end()) idle = effects.insert(idle, Audio::Get().NewSource());
  (*idle)->Play(GameResourceFormat::GetAudioString(id));
}

void AudioManager::SetBGM(AudioId id) {
  if (id == currentMusic) return;
  currentMusic = id;
  for (Track& track : music) track.target = 0;
  if (hasMusic) StartMusic();
}

void AudioManager::StartMusic() {
  if (currentMusic == AudioId::Undefined) return;
  Track& track = music.emplace_back(Track{Audio::Get().NewSource(), 0, 1});
  track.source->Play(GameResourceFormat::GetAudioString(currentMusic), 0, true);
}

// The old piece fades out while the new one fades in.
void AudioManager::Update(float seconds) {
  startedNow.clear();
  for (Track& track : music) {
    if (track.volume == track.target) continue;
    const float step = seconds / FadeSeconds;
    track.volume = track.target > track.volume ? std::min(track.target, track.volume + step)
                                               : std::max(track.target, track.volume - step);
    track.source->SetVolume(track.volume);
  }
  std::erase_if(music, [](const Track& track) { return track.target == 0 && track.volume == 0; });
}

void AudioManager::SetLayerState(AudioLayer layer, bool isOn) {
  if (layer == AudioLayer::SFX) {
    hasEffects = isOn;
    if (!isOn) effects.clear();
  } else if (isOn != hasMusic) {
    hasMusic = isOn;
    music.clear();
    if (isOn) StartMusic();  // From its beginning.
  }
}
