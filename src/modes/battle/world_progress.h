#pragma once

#include <map>
#include <string>
#include <vector>

#include "records/ids/audio_ids.h"

class Table;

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

// All worlds: content/modes/worlds.json.
class SO_WorldProgress {
 public:
  static const SO_WorldProgress& Instance();
  explicit SO_WorldProgress(const Table& table);

  // Also of a world that the run leaves out. One without a row has no pictures.
  // Each visit is at the world's next place, and after the last at the first again.
  const WorldProgressData& GetWorldData(int worldId, int visit = 0) const;

  std::vector<int> enabledWorldId;  // Those of the endless run, in the order in which it comes through them.

 private:
  mutable std::map<int, std::vector<WorldProgressData>> worldProgressDict;  // The places of each.
};
