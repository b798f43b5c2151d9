#pragma once

#include "records/number/number.h"

class PlateController;

// What all cards that stand ready on a side can do together.
struct EndlessStatsInfo {
  Number damagePerSecond;
  Number maxHealth;

  static EndlessStatsInfo Of(const PlateController& side);
};
