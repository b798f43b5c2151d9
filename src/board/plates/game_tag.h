#pragma once

#include <array>
#include <map>

#include "core/util/iter_id.h"
#include "records/ids/battle_ids.h"

// Counted tags: one stays until every source has taken its own entry off.
class GameTag {
 public:
  int AddTag(GameTagId tag);
  void RemoveTag(int id);
  void Clear() { *this = {}; }
  bool HasTag(GameTagId tag) const { return counts[static_cast<size_t>(tag)] > 0; }

 private:
  IterId iterId;
  std::array<int, 4> counts = {};
  std::map<int, GameTagId> entries;
};
