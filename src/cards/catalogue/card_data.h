#pragma once

#include <string>
#include <vector>

#include "records/ids/battle_ids.h"
#include "records/ids/card_kinds.h"
#include "records/ids/reward_ids.h"

// What the card tables say about one card. Percentages are whole: 20 means 20 %.

struct BuffTypePair {
  CardBuffType type = {};
  double value = 0;
};

// An aura: the buffs that a card gives to the plates around it. Many cards have none.
struct BuffGig {
  std::vector<AffectDirection> directions;
  std::vector<BuffTypePair> buffs;
};

// A card's skill; neutrals have none. Each skill class knows what its values mean.
struct CardPassiveData {
  std::string lkPassiveDescription;
  float basePassiveChance = 0;
  float basePassiveTime = 10;
  std::vector<float> values;
};

// Step i is in force from card level i + 2 on.
struct CardUpgradeData {
  CardUpgradeType type = {};
  float value = 0;  // Percent of the base value; for `PassiveLevel` the level of the skill.
  std::string lkDescription;
};

struct CardUpgradePack {
  std::vector<CardUpgradeData> data;
};

// An option on which skill points can be put, with what one point adds.
struct CardUpgradePointData {
  std::string lkPassiveDescription;
  float value = 0;
};

struct CardUpgradePointPack {
  std::vector<CardUpgradePointData> upgradePoints;
};

// At card level 1.
struct CardStats {
  double baseHealth = 1;
  double baseAttack = 0;
  float baseCritChance = 0;
  float baseCritDamage = 0;  // 50: a critical hit deals 1.5 times the damage.
  float baseAttackTime = 1;  // Seconds.
  CardPassiveData passive;
  CardUpgradePointPack upgradePoint;
  CardUpgradePack upgrade;
  BuffGig buff;
};

struct CardInfo {
  std::string lkCharName;
};

struct CardDataPair {
  CardId key = NoCard;
  CardFaction faction = CardFaction::Undefined;
  CardRole role = CardRole::Undefined;
  CardRarity rarity = CardRarity::Undefined;
  Gender gender = Gender::None;
  CardInfo info;
  CardStats stats;
};

struct CardPackComposerRate {
  CardRarity rarity = {};
  double value = 0;
};

// How much every card of a rarity weighs in a draw.
struct CardPackComposerDataPair {
  CardPackComposerId composerId = {};
  std::vector<CardPackComposerRate> rates;

  double GetRate(CardRarity rarity) const;
};
