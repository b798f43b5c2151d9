#pragma once

#include <memory>
#include <vector>

#include "records/ids/battle_ids.h"
#include "records/ids/card_kinds.h"

class WaveData;

// One enemy of a scripted wave, on its own plate.
struct CustomCardPlacement {
  CardId id = NoCard;
  int level = 1;
  double statsFactor = 1;
  int rowId = 0;
  int colId = 0;
  int upgradeLevel = 1;
};

struct FieldEffectsPair {
  FieldEffectId id = FieldEffectId::None;
  int level = 1;
};

// A wave as its author has set it up.
struct CustomWave {
  double bossHealthMultiplier = 1;
  double summonStatsFactor = 1;                 // For cards that are created while it is fought.
  std::vector<FieldEffectsPair> effectsPair{};  // In force meanwhile.
  std::vector<CustomCardPlacement> cardPlacements{};
  double healthFactor = 1;  // For all of them.
};

// The waves of a challenge, all made before the first one comes.
struct WavePack {
  std::vector<std::shared_ptr<WaveData>> waves;
};
