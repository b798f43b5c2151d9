#include "cards/upgrades/card_upgrading.h"

#include <algorithm>
#include <map>

#include "cards/catalogue/card_factory.h"
#include "cards/upgrades/card_upgrade_composer.h"
#include "core/constants/game_constant_data.h"

namespace {

constexpr int ResetGemsPerLevel = 50;

// Common and rare cards share their books.
int PlayerNumbers::*BooksFor(CardRarity rarity) {
  switch (rarity) {
    case CardRarity::Epic:
      return &PlayerNumbers::bookEpic;
    case CardRarity::Legendary:
      return &PlayerNumbers::bookLegendary;
    case CardRarity::ZhuangBi:
      return &PlayerNumbers::bookZhuangBi;
    default:
      return &PlayerNumbers::bookNeutral;
  }
}

}  // namespace

const std::vector<CardId>& CardUpgrading::Cards() {
  static const std::vector<CardId> cards = [] {
    std::vector<CardId> result;
    for (const CardDataPair& card : CardFactory::Instance().CardDataPairDict()) {
      if (GameConstantData::IsInGameFaction(card.faction) && !CardUpgradeExcludeList::Contains(card.key)) {
        result.push_back(card.key);
      }
    }
    return result;
  }();
  return cards;
}

CardUpgrading::Price CardUpgrading::PriceOf(CardId id) {
  const CardRarity rarity = CardFactory::Instance().GetRarity(id);
  const int level = Player().GetCardLevel(id);
  const std::optional<int> last = LastLevel(id);
  return {.copies = CardUpgradeComposer::GetLevelCost(rarity, level),
          .copiesOwned = Player().CardOwnCount(id),
          .books = CardUpgradeComposer::GetUpgradeCost(rarity, level),
          .booksOwned = Player().Data().*BooksFor(rarity),
          .isAtLastLevel = last && level >= *last};
}

int CardUpgrading::CountWithinReach() {
  std::map<const int*, std::vector<int>> prices;  // By the books that pay them.
  for (const CardId id : Cards()) {
    const int& books = Player().Data().*BooksFor(CardFactory::Instance().GetRarity(id));
    if (const Price price = PriceOf(id); price.IsAffordable()) prices[&books].push_back(price.books);
  }
  int count = 0;
  for (auto& [books, wanted] : prices) {
    std::ranges::sort(wanted);
    int left = *books;
    count += static_cast<int>(std::ranges::count_if(wanted, [&left](int price) { return (left -= price) >= 0; }));
  }
  return count;
}

bool CardUpgrading::Raise(CardId id) {
  const Price price = PriceOf(id);
  if (!price.IsAffordable()) return false;
  int PlayerNumbers::*const books = BooksFor(CardFactory::Instance().GetRarity(id));
  if (Player().AddTo(books, -price.books) != AdditionOperationResult::Success) return false;
  Player().SetCardUpgradeLevel(id, Player().GetCardLevel(id) + 1);
  return true;
}

// After its steps it still heals more when it is stacked, until that is all of its health.
std::optional<int> CardUpgrading::LastLevel(CardId id) {
  if (CountOptions(id) > 0) return {};
  auto level = static_cast<int>(CardFactory::Instance().GetBaseStats(id)->upgrade.data.size()) + 1;
  while (GameConstantData::GetNeutralStackHealValue(level) < 1) ++level;
  return level;
}

int CardUpgrading::PointsLeft(CardId id) {
  if (CountOptions(id) == 0) return 0;
  return Player().GetCardUpgradePoints(id).GetValue(CardUpgradePoint::SkillPointUnspentValue);
}

int CardUpgrading::CountOptions(CardId id) {
  return static_cast<int>(CardFactory::Instance().GetCardUpgradePointPack(id)->upgradePoints.size());
}

bool CardUpgrading::PlacePoint(CardId id, int option) {
  if (PointsLeft(id) == 0 || option >= CountOptions(id)) return false;
  Player().SetNextCardUpgradePoint(id, option);
  return true;
}

int CardUpgrading::ResetPrice(CardId id) {
  return Player().GetCardUpgradePoints(id).AllPointsUnspent() ? 0 : ResetGemsPerLevel * Player().GetCardLevel(id);
}

bool CardUpgrading::ResetPoints(CardId id) {
  const int price = ResetPrice(id);
  if (price == 0 || Player().AddToGem(-price) != AdditionOperationResult::Success) return false;
  Player().ResetCardUpgradePoint(id);
  return true;
}
