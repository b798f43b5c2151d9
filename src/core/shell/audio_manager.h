#pragma once

#include <array>
#include <initializer_list>
#include <map>
#include <memory>
#include <vector>

#include "engine/scene/single.h"
#include "engine/sound/audio.h"
#include "records/ids/audio_ids.h"

// The game's sounds: effects that play once, loops, and one piece of music that fades into the next.
class AudioManager : public Component, public Single<AudioManager> {
 public:
  static constexpr int NoLoop = -1;

  // These do nothing before the manager lives.
  static void PlayAudio(AudioId id, AudioLayer layer = AudioLayer::SFX);
  // One of them, by chance.
  static void PlayAudio(std::initializer_list<AudioId> ids, AudioLayer layer = AudioLayer::SFX);

  void Awake() override;
  void Update(float seconds) override;

  // Answers the loop's handle, the smallest that is free. While its layer is off a loop waits, and then starts over.
  int LoopAudio(AudioId id, AudioLayer layer, bool doFade);
  void StopLoop(int handle, bool doFade);

  // The same piece goes on without a restart, and one that comes back goes on where it was left.
  void SetBGM(AudioId id);
  void SetLayerState(AudioLayer layer, bool isOn);

  bool enableThis = true;  // Otherwise nothing is started or stopped.

 private:
  struct Layer {
    bool isOn = true;
    std::vector<std::unique_ptr<Audio::Source>> sources{};  // Of what plays once.
  };
  struct Loop {
    AudioId id;
    AudioLayer layer;
    std::unique_ptr<Audio::Source> source{};  // None while its layer is off.
    float volume = 1;
    double place = 0;  // Seconds since it began.
  };

  Layer& LayerOf(AudioLayer layer) { return layers[static_cast<size_t>(layer)]; }
  void PlayOnce(AudioId id, AudioLayer layer);
  bool HasJustStarted(AudioId id) const;
  int StartLoop(Loop loop);
  Loop TakeBack(AudioId music);
  void FollowLayer(Loop& loop);
  static void FadeInAudio(Loop& loop, float seconds);
  static void FadeOutAudio(Loop& loop, float seconds);

  std::array<Layer, static_cast<size_t>(AudioLayer::Count)> layers;
  double now = 0;  // In seconds.
  std::map<AudioId, double> startedAt;
  std::map<int, Loop> loops;  // By handle.
  std::vector<Loop> fadingOut;
  std::map<AudioId, double> places;  // Where loops were left.
  int musicLoop = NoLoop;
  AudioId currentMusic = AudioId::Undefined;
};
