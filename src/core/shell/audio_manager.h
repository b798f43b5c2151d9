#pragma once

#include <initializer_list>
#include <map>
#include <memory>
#include <vector>

#include "engine/base/single.h"
#include "engine/sound/audio.h"
#include "records/ids/audio_ids.h"

// The one sound player of the game: effects that play once, and one piece of music that fades into the next.
class AudioManager : public Component, public Single<AudioManager> {
 public:
  // These do nothing before the manager lives.
  static void PlayAudio(AudioId id);
  static void PlayAudio(std::initializer_list<AudioId> ids);  // One of them, by chance.

  void Awake() override;
  void Update(float seconds) override;

  // The same piece goes on without a restart.
  void SetBGM(AudioId id);
  void SetLayerState(AudioLayer layer, bool isOn);

 private:
  struct Track {
    std::unique_ptr<Audio::Source> source;
    float volume;  // On its way to `target`.
    float target;
  };

  void PlayEffect(AudioId id);
  void StartMusic();

  std::vector<std::unique_ptr<Audio::Source>> effects;
  std::map<AudioId, int> startedNow;  // In this frame.
  std::vector<Track> music;           // The last one is heard, the others fade out.
  AudioId currentMusic = AudioId::Undefined;
  bool hasEffects = true;
  bool hasMusic = true;
};
