#pragma once

#include "modes/challenges/custom_wave_data.h"

// The draft: which cards are offered, and the fight that follows.
struct DraftRules {
  static const DraftRules& Instance();

  std::vector<CardRarity> picks;               // One offer each, in this order.
  std::optional<SO_CustomWaveData> challenge;  // None when it cannot be played.
};
