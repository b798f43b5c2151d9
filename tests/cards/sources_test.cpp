#include <gtest/gtest.h>

#include "cards/catalogue/card_factory.h"
#include "cards/catalogue/card_identity.h"
#include "cards/upgrades/card_upgrading.h"
#include "meta/shops/shop_stock.h"
#include "modes/challenges/bosses/custom_wave_factory.h"
#include "records/ids/card_ids.h"

namespace {

// What can be had again and again: a gift would leave a card without the copies for its levels.
CardSet CardsOnOffer() {
  const ShopStock& stock = ShopStock::Instance();
  CardSet cards(stock.pizzaShop.shopCardsList.begin(), stock.pizzaShop.shopCardsList.end());
  for (const ShopOffer& offer : stock.offers) {
    for (const CardId id : offer.pack ? offer.pack->Pool() : std::vector<CardId>{}) {
      if (offer.pack->Chance(CardFactory::Instance().GetRarity(id)) > 0) cards.insert(id);
    }
  }
  for (const CustomWavePair& boss : CustomWaveFactory::Instance().Pairs()) {
    for (const SO_CustomWaveData& challenge : boss.data) {
      for (const CustomWaveReward& drop : challenge.data.rewards) {
        if (drop.reward.kind == RewardKind::Card && drop.chance > 0) cards.insert(drop.reward.card);
        if (drop.chance >= 100) break;
      }
    }
  }
  return cards;
}

TEST(CardSources, EveryCardThatCanBeOwnedIsSoldOrDropped) {
  const CardSet onOffer = CardsOnOffer();
  for (const CardId id : CardUpgrading::Cards()) EXPECT_TRUE(onOffer.contains(id)) << ToName(id);
}

}  // namespace
