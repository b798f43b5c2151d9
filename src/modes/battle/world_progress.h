#pragma once

#include <string>
#include <vector>

#include "records/ids/audio_ids.h"

// How a battle looks and sounds at the moment.
struct WorldLook {
  std::string picture;
  std::string drift;  // What drifts over it: the name of an effect, or nothing.
  AudioId music = AudioId::Undefined;

  friend bool operator==(const WorldLook&, const WorldLook&) = default;
};

struct WorldProgressData {
  int worldId = 0;
  WorldLook normal;
  WorldLook boss;
};

// The worlds of the endless run, in the order in which it comes through them.
const std::vector<WorldProgressData>& EnabledWorlds();
// Also of a world that the run leaves out. One without a row has no pictures.
const WorldProgressData& GetWorldData(int worldId);
