#include "board/card/card_health_bar.h"

#include "records/ids/card_ids.h"
#include "support/test_battle.h"

namespace {

TEST(CardHealthBar, MakesWayForTheFaceOfAGiantWhileHeStandsThere) {
  TestBattle battle;
  Card& hurt = battle.PutOwn(CardId::NeuPizzaBoy, 0, 0.5f);
  const Node& bar = hurt.node.GetInChildren<CardHealthBar>()->node;
  const Plate& below = *hurt.CurrentPlate()->downPlate;
  const auto crossesHisPlace = [&] {
    battle.Run(0.1f);
    return std::abs(bar.WorldBox().Centre().x - below.node.WorldPosition().x) < 40;
  };
  EXPECT_TRUE(crossesHisPlace());
  Card& giant = battle.PutOwn(CardId::MsiaBoss, below.Id());
  EXPECT_FALSE(crossesHisPlace());
  giant.KillThis(true);
  EXPECT_TRUE(crossesHisPlace());
}

}  // namespace
