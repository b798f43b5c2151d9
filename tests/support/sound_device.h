#pragma once

#include <unistd.h>

#include "engine/sound/audio.h"

// Plays frames until it is open or closed. One that should be and never is must not stop the test for ever.
inline void AwaitSoundDevice(bool isOpen, bool isHeard = true) {
  for (int tries = 0; Audio::Get().HasDevice() != isOpen && tries < 5'000; ++tries) {
    usleep(1000);
    Audio::Get().SetHeard(isHeard);
  }
}

// From now on each sound is heard at once, as long as the clock stands still.
inline void OpenSoundDevice() {
  Audio::Get().Enable();
  const auto silence = Audio::Get().NewSource();
  silence->Loop("audio/audio_100000", 0);
  AwaitSoundDevice(true);
}
