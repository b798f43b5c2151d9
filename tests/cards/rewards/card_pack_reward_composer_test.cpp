/*
 * Draws cards for packs and rewards and checks the rules that hold whatever chance decides: which
 * cards may be candidates, which guarantees a pack keeps and when unique cards run out.
 */
#include "cards/rewards/card_pack_reward_composer.h"

#include <gtest/gtest.h>

#include <algorithm>
#include <set>

#include "cards/catalogue/card_factory.h"
#include "records/ids/card_ids.h"
#include "records/ids/card_links.h"

namespace {

using namespace CardPackRewardComposer;
using enum CardFaction;

// A faction is named twice here, and still no card may count double.
TEST(CardDraw, ThePoolHoldsEachCardOnceAndNoneThatIsExcluded) {
  const std::vector<CardId> pool =
      GetPool({Neighbourhood, Laut, Neighbourhood, Hawaii}, {CardId::FrdChef, CardId::EggyThoth}, {CardId::FrdNurse});
  EXPECT_EQ(std::ranges::count(pool, CardId::FrdChef), 1);
  EXPECT_EQ(std::ranges::count(pool, CardId::EggyThoth), 1);
  EXPECT_EQ(std::ranges::count(pool, CardId::FrdNurse), 0);
  EXPECT_TRUE(std::ranges::none_of(pool, CardDrawExcludeList::Contains));
}

TEST(CardDraw, GuaranteesComeFirstEvenWhenThePackIsTooSmall) {
  const auto& rates = *CardFactory::Instance().GetComposerData(CardPackComposerId::Generic);
  // Three guarantees in a pack of two give three cards: the guarantees win over the size.
  const auto cards = GetPackReward(2, {Laut}, {}, {}, rates, std::vector(3, CardRarity::Legendary));
  ASSERT_EQ(cards.size(), 3u);
  for (const CardId id : cards) EXPECT_EQ(CardFactory::Instance().GetRarity(id), CardRarity::Legendary);
  // With nothing to choose from, a fixed card comes back instead of none.
  EXPECT_EQ(GetCardByRate({}, CardRarity::Common, rates), CardId::FrdFisherman);
}

TEST(CardDraw, UniqueCardsEndWhereTheCandidatesDo) {
  const std::vector<CardId> all = GetUniqueCardsOnRarity(99, CardRarity::Epic, {}, {Neighbourhood, Laut});
  ASSERT_GT(all.size(), 2u);
  EXPECT_EQ(std::set(all.begin(), all.end()).size(), all.size());
  for (const CardId id : all) EXPECT_EQ(CardFactory::Instance().GetRarity(id), CardRarity::Epic);
  EXPECT_EQ(GetUniqueCardsOnRarity(2, CardRarity::Epic, {}, {Neighbourhood, Laut}).size(), 2u);
  // Asking for 99 yields all there are, so leaving out one of them must give exactly one less.
  EXPECT_EQ(GetUniqueCardsOnRarity(99, CardRarity::Epic, {all[0]}, {Neighbourhood, Laut}).size(), all.size() - 1);
}

}  // namespace
