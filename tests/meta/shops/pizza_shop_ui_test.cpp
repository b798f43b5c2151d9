#include "meta/shops/pizza_shop_ui.h"

#include "artifacts/artifact_controller.h"
#include "artifacts/artifact_factory.h"
#include "records/ids/card_ids.h"
#include "support/whole_game.h"

namespace {

class PizzaShop : public WholeGame {
 protected:
  static constexpr ArtifactId Topping = ArtifactId::PizzaBoostAttack;

  void Visit(int slices) {
    Player().AddToPizzaSlice(slices);
    game.Enter(SceneId::Deck);
    Press("Shop");
    Press("Visit");
  }
  static int Slices() { return Player().Data().pizzaSlice; }
};

TEST_F(PizzaShop, PricesRiseWithWhatIsOwnedAndTheLastSliceBuys) {
  Player().AddCard(CardId::MsiaWarlock, 3);
  Artifacts().AddArtifact(Topping, 4);
  Visit(95 + 65 + 25);
  for (const char* price : {"95", "65", "25 #1"}) {
    Press(price);
    Press("Collect");
  }
  EXPECT_TRUE(Sees("Owned: 4"));
  EXPECT_TRUE(Sees("Need 110 more"));
  game.RestartAfterPowerCut();
  EXPECT_EQ(Slices(), 0);
  EXPECT_EQ(Player().CardOwnCount(CardId::MsiaWarlock), 4);
  EXPECT_EQ(Artifacts().GetArtifactLevel(Topping), 5);
  EXPECT_EQ(Artifacts().GetArtifactLevel(ArtifactId::PizzaBoostHealth), 1);
}

TEST_F(PizzaShop, TakesNothingForWhatItCannotGive) {
  Artifacts().AddArtifact(Topping, ArtifactFactory::Instance().GetArtifactMaxLevel(Topping));
  Visit(49);
  auto& shop = *World::Get().SceneRoot().GetInChildren<PizzaShopUI>();
  shop.PurchaseItem(0);
  Press("OK");
  EXPECT_EQ(Player().CardOwnCount(CardId::MsiaWarlock), 0);

  Player().AddToPizzaSlice(1'000'000);
  EXPECT_TRUE(Sees("Generic/g_max"));
  shop.PurchaseItem(2);
  EXPECT_EQ(Slices(), 1'000'049);
}

TEST_F(PizzaShop, TheDetailsOfAnArtifactCloseByThemselves) {
  Visit(0);
  const std::string& name = ArtifactFactory::Instance().GetArtifactDetail(Topping)->GetLocalizedDetailsLabel();
  const char* effect = "Your cards have *";
  Press("info #1");
  EXPECT_TRUE(Sees(effect));
  Press(Key::Escape);
  Run(0.5f);
  EXPECT_FALSE(Sees(effect));
  EXPECT_TRUE(Sees(name)) << "on its row";
  EXPECT_TRUE(Sees("Not owned"));
}

}  // namespace
