#pragma once

#include <vector>

#include "records/ids/card_ids.h"

// One enemy of a scripted wave, on its own plate.
struct CustomCardPlacement {
  CardId id = CardId::Undefined;
  int level = 1;
  double statsFactor = 1;
  int rowId = 0;
  int colId = 0;
};

// A wave as its author has set it up.
struct CustomWave {
  double bossHealthMultiplier = 1;
  std::vector<CustomCardPlacement> cardPlacements;
};
