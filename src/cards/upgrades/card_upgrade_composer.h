#pragma once

#include <span>

#include "cards/catalogue/card_data.h"

// What it takes to raise a card's level. Copies are counted, not spent; books are spent.
namespace CardUpgradeComposer {

int GetBaseOwn(CardRarity rarity);                 // Copies per level.
int GetLevelCost(CardRarity rarity, int level);    // Copies to own at this level, to leave it.
int GetUpgradeCost(CardRarity rarity, int level);  // Books from this level to the next.

// The level that so many copies would allow, if books cost nothing.
int GetCardLevel(int baseOwn, int totalOwned);
int CardUpgradeLevel(CardRarity rarity, int ownedCount);  // 0 without a copy.

// The steps that are in force at a level: none at level 1, then one more at each.
std::span<const CardUpgradeData> StepsAtLevel(const CardUpgradePack& pack, int level);

}  // namespace CardUpgradeComposer

// Summoned and transformed forms, which cannot be upgraded.
namespace CardUpgradeExcludeList {

bool Contains(CardId id);

}  // namespace CardUpgradeExcludeList
