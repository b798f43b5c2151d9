#include "endless_cards/offer_draw.h"

#include <gtest/gtest.h>

#include <algorithm>
#include <map>

#include "endless_cards/poker_cards_data.h"
#include "engine/base/random.h"

namespace {

using namespace PokerCardsConstant;
using enum PokerCardsId;
using Owned = std::set<PokerCardsId>;

Owned AllBut(const std::vector<PokerCardsId>& kind, const Owned& left = {}) {
  Owned owned(kind.begin(), kind.end());
  for (const PokerCardsId id : left) owned.erase(id);
  return owned;
}

TEST(OfferDraw, ARowHoldsWhatIsLeft) {
  Owned all = AllBut(SuitCards());
  all.merge(AllBut(Arcana()));
  const struct {
    const char* name;
    Owned owned;
    bool areArcanaAvailable;
    int suitCards, ranks, arcana;
  } cases[] = {
      {"before the arcana", {HeartFive}, false, 3, 3, 0},
      {"with them", {HeartFive, XVIIStar}, true, 3, 3, 1},
      {"every arcanum owned", AllBut(Arcana()), true, 4, 4, 0},
      {"two suit cards left", AllBut(SuitCards(), {ClubTwo, SpadeKing}), true, 2, 2, 2},
      {"one rank left", AllBut(SuitCards(), {DiamondAce, ClubAce, HeartAce, SpadeAce}), true, 3, 1, 1},
      {"no suit card left", AllBut(SuitCards()), true, 0, 0, 4},
      {"nothing left", all, true, 0, 0, 0},
  };
  Random::Game().Seed(1);
  for (const auto& c : cases) {
    SCOPED_TRACE(c.name);
    OfferDraw draw(3);
    for (int round = 0; round < 200; ++round) {
      const auto row = draw.RandomizeCardSelects(c.owned, c.areArcanaAvailable);
      std::set<std::string> ranks;
      for (const PokerCardsId id : row) {
        ASSERT_FALSE(c.owned.contains(id));
        ASSERT_EQ(std::ranges::count(row, id), 1);
        if (IsSuitCard(id)) ranks.insert(SO_PokerCardsStaticData::Instance().GetData(id).number);
      }
      ASSERT_EQ(std::ranges::count_if(row, IsSuitCard), c.suitCards);
      ASSERT_EQ(std::ssize(ranks), c.ranks);
      ASSERT_EQ(std::ranges::count_if(row, IsArcanum), c.arcana);
    }
  }
}

TEST(OfferDraw, LateArcanaAreRarerAndRepeatsRare) {
  Random::Game().Seed(1);
  OfferDraw draw(3);
  std::map<PokerCardsId, int> offered;
  int repeats = 0;
  PokerCardsId last = Undefined;
  for (int round = 0; round < 10'670; ++round) {
    const PokerCardsId arcanum = draw.RandomizeCardSelects({}, true).back();
    ++offered[arcanum];
    repeats += std::exchange(last, arcanum) == arcanum;
  }
  EXPECT_NEAR(offered[XXIIFool], 590, 60);
  EXPECT_NEAR(offered[XXIWorld], 380, 60);
  EXPECT_GT(repeats, 0) << "the second draw stands";
  EXPECT_LT(repeats, 60);
}

TEST(OfferDraw, AfterTheLastArcanumOfTheTableComesTheFirst) {
  OfferDraw draw(3);
  draw.overrideActivePokerCards = {XXIWorld};
  Owned owned = AllBut(SuitCards(), {ClubTwo, SpadeKing});
  owned.insert(XXIIFool);
  const auto row = draw.RandomizeCardSelects(owned, true);
  EXPECT_EQ(std::vector(row.begin() + 2, row.end()), (std::vector{XXIWorld, IMagician}));
}

}  // namespace
