#include "cards/upgrades/card_upgrade_composer.h"

#include <algorithm>
#include <limits>

#include "records/ids/card_links.h"

namespace {

constexpr struct Cost {
  CardRarity rarity;
  int copies;
  int books;
} Costs[] = {
    {CardRarity::Common, 12, 80},   {CardRarity::Rare, 6, 80},     {CardRarity::Epic, 4, 40},
    {CardRarity::Legendary, 2, 20}, {CardRarity::ZhuangBi, 3, 10},
};

const Cost* CostOf(CardRarity rarity) {
  const auto cost = std::ranges::find(Costs, rarity, &Cost::rarity);
  return cost == std::end(Costs) ? nullptr : cost;
}

}  // namespace

int CardUpgradeComposer::GetBaseOwn(CardRarity rarity) {
  const Cost* cost = CostOf(rarity);
  return cost ? cost->copies : 0;
}

int CardUpgradeComposer::GetLevelCost(CardRarity rarity, int level) { return level * GetBaseOwn(rarity); }

int CardUpgradeComposer::GetUpgradeCost(CardRarity rarity, int level) {
  const Cost* cost = CostOf(rarity);
  return cost ? level * cost->books : std::numeric_limits<int>::max();
}

int CardUpgradeComposer::GetCardLevel(int baseOwn, int totalOwned) {
  return baseOwn <= 0 || totalOwned < baseOwn ? 1 : totalOwned / baseOwn + 1;
}

int CardUpgradeComposer::CardUpgradeLevel(CardRarity rarity, int ownedCount) {
  return ownedCount <= 0 ? 0 : GetCardLevel(GetBaseOwn(rarity), ownedCount);
}

std::span<const CardUpgradeData> CardUpgradeComposer::StepsAtLevel(const CardUpgradePack& pack, int level) {
  const size_t steps = std::max(level - 1, 0);
  return std::span(pack.data).first(std::min(steps, pack.data.size()));
}

// Exactly the cards that are owned through another one.
bool CardUpgradeExcludeList::Contains(CardId id) { return !CardCollectionLinks::GetParentLinks(id).empty(); }
