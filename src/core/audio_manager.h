#pragma once

#include <initializer_list>
#include <map>
#include <memory>
#include <vector>

#include "core/iter_id.h"
#include "engine/audio.h"
#include "engine/single.h"
#include "records/audio_ids.h"

// The one sound player of the game: effects that play once, and one piece of music that fades into the next.
class AudioManager : public Component, public Single<AudioManager> {
 public:
  // These do nothing before the manager lives.
  static void Play(AudioId id);
  static void PlayAny(std::initializer_list<AudioId> ids);  // One of them, by chance.

  void Awake() override;
  void Update(float seconds) override;

  // The same piece goes on without a restart.
  void SetBGM(AudioId id);
  void SetLayerState(AudioLayer layer, bool isOn);

 private:
  struct Track {
    AudioId id = AudioId::Undefined;
    std::unique_ptr<Audio::Source> source;
    float volume = 0;  // On its way to `target`.
    float target = 0;
  };

  void StartMusic();

  std::vector<std::unique_ptr<Audio::Source>> effects;
  std::vector<Track> music;  // The last one is heard, the others fade out.
  AudioId currentMusic = AudioId::Undefined;
  bool hasEffects = true;
  bool hasMusic = true;
};
