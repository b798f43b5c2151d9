#pragma once

#include "records/ids/endless_ids.h"

// What one level of a boost adds: content/modes/level_boosts.json.
double PercentPerLevelOf(LevelBoostType type);
