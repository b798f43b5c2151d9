#include "endless_cards/offer_draw.h"

#include <algorithm>
#include <map>

#include "endless_cards/poker_cards_data.h"
#include "engine/base/random.h"

using namespace PokerCardsConstant;
using Cards = OfferDraw::Cards;

namespace {

Cards Without(Cards cards, const std::set<PokerCardsId>& owned) {
  std::erase_if(cards, [&](PokerCardsId id) { return owned.contains(id); });
  return cards;
}

std::vector<Cards> GroupByRank(const Cards& cards) {
  std::map<std::string, Cards> byRank;
  for (const PokerCardsId id : cards) byRank[SO_PokerCardsStaticData::Instance().GetData(id).number].push_back(id);
  std::vector<Cards> groups;
  for (auto& [rank, group] : byRank) groups.push_back(std::move(group));
  return groups;
}

PokerCardsId TakeOfAnyRank(std::vector<Cards>& ranks) {
  const auto rank = ranks.begin() + Random::Game().Int(0, static_cast<int>(ranks.size()));
  const PokerCardsId card = Random::Game().Pick(*rank);
  ranks.erase(rank);
  return card;
}

// The first that is left from any place of the whole deck on.
PokerCardsId TakeNextLeft(Cards& left) {
  auto next = std::ranges::lower_bound(left, Random::Game().Pick(SuitCards()));
  if (next == left.end()) next = left.begin();
  const PokerCardsId card = *next;
  left.erase(next);
  return card;
}

// The arcana as lots: each holds the numbers below its end that no earlier one holds.
class ArcanaLots {
 public:
  explicit ArcanaLots(const Cards& arcana) {
    for (const PokerCardsId id : arcana) ends[id] = total += WeightOf(id);
  }

  PokerCardsId Draw() const {
    const int lot = Random::Game().Int(0, std::max(total, 0));
    return std::ranges::find_if(ends, [lot](const auto& entry) { return entry.second > lot; })->first;
  }

  // Its whole end comes off the total, so a further arcanum of the same row tends to be an early one.
  void Remove(PokerCardsId id) {
    if (const auto entry = ends.extract(id)) total -= entry.mapped();
  }

 private:
  // Later arcana are a little rarer: from 59 down to 38.
  static int WeightOf(PokerCardsId id) {
    const auto all = static_cast<int>(SuitCards().size() + Arcana().size());
    const int row = static_cast<int>(SuitCards().size()) + ToInt(id) - ToInt(Arcana().front());
    return all + all / 2 - row;
  }

  std::map<PokerCardsId, int> ends;
  int total = 0;
};

}  // namespace

Cards OfferDraw::RandomizeCardSelects(const std::set<PokerCardsId>& owned, bool areArcanaAvailable) {
  const Cards suitCards = Without(SuitCards(), owned), arcana = Without(Arcana(), owned);
  if (activeUnlock && arcana.empty()) return RandomizePassiveCardSelects(suitCards, cardSelectMaxCount + 1);
  Cards row = RandomizePassiveCardSelects(suitCards, cardSelectMaxCount);
  if (activeUnlock && areArcanaAvailable) {
    const int placesLeft = cardSelectMaxCount + 1 - static_cast<int>(row.size());
    std::ranges::copy(RandomizeActiveCardSelects(arcana, placesLeft), std::back_inserter(row));
  }
  return row;
}

// Of different ranks, as long as there are enough of those.
Cards OfferDraw::RandomizePassiveCardSelects(const Cards& unowned, int count) {
  std::vector<Cards> ranks = GroupByRank(unowned);
  const bool hasEnoughRanks = std::ssize(ranks) >= count;
  Cards left = unowned, offers;
  while (std::ssize(offers) < count && offers.size() < unowned.size()) {
    offers.push_back(hasEnoughRanks ? TakeOfAnyRank(ranks) : TakeNextLeft(left));
  }
  return offers;
}

Cards OfferDraw::RandomizeActiveCardSelects(const Cards& unowned, int count) {
  ArcanaLots lots(unowned);
  Cards offers;
  while (std::ssize(offers) < count && offers.size() < unowned.size()) {
    if (overrideActivePokerCards.empty()) {
      const PokerCardsId first = lots.Draw();
      lastArcanaDrop = first == lastArcanaDrop ? lots.Draw() : first;
    } else {
      lastArcanaDrop = overrideActivePokerCards.front();
      overrideActivePokerCards.pop_front();
    }
    offers.push_back(lastArcanaDrop);
    lots.Remove(lastArcanaDrop);
  }
  return offers;
}
