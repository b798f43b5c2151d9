#pragma once

#include <vector>

#include "records/ids/endless_ids.h"

struct LevelBoostData {
  LevelBoostType type;
  double value = 0;  // Percent for each level.
};

// What one level of each boost adds: content/modes/level_boosts.json.
struct SO_LevelBoostStaticData {
  static const SO_LevelBoostStaticData& Instance();

  const LevelBoostData* GetData(LevelBoostType type) const;  // The first of that type.
  double PercentPerLevel(LevelBoostType type) const;         // 0 for a type without a row.

  std::vector<LevelBoostData> data;
};
