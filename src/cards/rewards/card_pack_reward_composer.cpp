#include "cards/rewards/card_pack_reward_composer.h"

#include <algorithm>
#include <set>

#include "cards/catalogue/card_factory.h"
#include "core/util/list_ops.h"
#include "core/util/rngsus.h"
#include "records/ids/card_links.h"

namespace CardPackRewardComposer {
namespace {

CardRarity RarityOf(CardId id) { return CardFactory::Instance().GetRarity(id); }

double WeightOf(const std::vector<CardId>& list, const CardPackComposerDataPair& composerData, const auto& counts) {
  double sum = 0;
  for (const CardId id : list) sum += counts(RarityOf(id)) ? composerData.GetRate(RarityOf(id)) : 0;
  return sum;
}

}  // namespace

std::vector<CardId> GetPool(const std::vector<CardFaction>& includeFactions, const std::vector<CardId>& includeCards,
                            const std::vector<CardId>& excludeCards) {
  std::vector<CardId> pool;
  std::set<CardId> taken(excludeCards.begin(), excludeCards.end());
  const auto add = [&](CardId id) {
    if (!CardDrawExcludeList::Contains(id) && taken.insert(id).second) pool.push_back(id);
  };
  for (const CardFaction faction : includeFactions)
    std::ranges::for_each(CardFactory::Instance().FactionData(faction), add);
  std::ranges::for_each(includeCards, add);
  return pool;
}

std::vector<CardId> GetPackReward(int cardCount, const std::vector<CardFaction>& includeFactions,
                                  const std::vector<CardId>& includeCards, const std::vector<CardId>& excludeCards,
                                  const CardPackComposerDataPair& composerData,
                                  const std::vector<CardRarity>& guaranteedRarity) {
  const std::vector<CardId> pool = GetPool(includeFactions, includeCards, excludeCards);
  std::vector<CardId> cards;
  for (const CardRarity rarity : guaranteedRarity) cards.push_back(GetCardByRate(pool, rarity, composerData));
  while (std::ssize(cards) < cardCount) cards.push_back(GetCardByRate(pool, CardRarity::Common, composerData));
  ListOps::Shuffle(cards);
  return cards;
}

CardId GetCardByRate(const std::vector<CardId>& list, CardRarity minimumRarity,
                     const CardPackComposerDataPair& composerData) {
  std::vector<std::pair<CardId, double>> upperBounds;
  double sum = 0;
  for (const CardId id : list) {
    const CardRarity rarity = RarityOf(id);
    if (rarity >= minimumRarity) upperBounds.emplace_back(id, sum += composerData.GetRate(rarity));
  }
  const double target = sum * RNGsus::GetRandomFromHundred() / 100;
  const auto drawn = std::ranges::find_if(upperBounds, [&](const auto& card) { return card.second >= target; });
  return drawn == upperBounds.end() ? CardId{} : drawn->first;
}

double GetChance(CardRarity rarity, const std::vector<CardId>& list, CardRarity minimumRarity,
                 const CardPackComposerDataPair& composerData) {
  const double all = WeightOf(list, composerData, [&](CardRarity other) { return other >= minimumRarity; });
  if (rarity < minimumRarity || all <= 0) return 0;
  return 100 * WeightOf(list, composerData, [&](CardRarity other) { return other == rarity; }) / all;
}

std::vector<CardId> GetUniqueCardsOnRarity(int cardCount, CardRarity rarity, const std::vector<CardId>& excludeCards,
                                           const std::vector<CardFaction>& includeFactions) {
  std::vector<CardId> cards = GetPool(includeFactions, {}, excludeCards);
  std::erase_if(cards, [&](CardId id) { return RarityOf(id) != rarity; });
  ListOps::Shuffle(cards);
  cards.resize(std::min(cards.size(), static_cast<size_t>(std::max(cardCount, 0))));
  return cards;
}

}  // namespace CardPackRewardComposer
