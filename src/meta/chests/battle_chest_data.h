#pragma once

#include <string>
#include <vector>

#include "core/util/range_int.h"
#include "records/ids/card_kinds.h"
#include "records/ids/reward_ids.h"

// How many copies a chest gives when its card has this rarity.
struct CardDrop {
  CardRarity rarity{};
  RangeInt count;
};

struct BattleChestDrops {
  RangeInt ticket, pizza, bookNeutral, bookEpic, bookLegendary;
  std::vector<CardDrop> cardDrops;
  CardPackComposerId cardDropComposerId{};
};

// A kind of chest.
struct BattleChestContentData {
  BattleChestId id{};
  std::string lkName;  // Its name is the text "Generic/" + this.
  int secondsToActive = 0;
  int maxValue = 1;         // Waves that fill it.
  double createChance = 0;  // Percent.
  BattleChestDrops drops;
};

// From the rarest to the most common: content/meta/chests.json.
const std::vector<BattleChestContentData>& BattleChestKinds();
const BattleChestContentData* FindBattleChestKind(BattleChestId id);
