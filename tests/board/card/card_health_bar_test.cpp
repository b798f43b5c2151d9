#include "board/card/card_health_bar.h"

#include "records/ids/card_ids.h"
#include "support/test_battle.h"

namespace {

TEST(CardHealthBar, MakesWayForTheFaceOfAGiantWhileHeStandsThere) {
  TestBattle battle;
  Card& hurt = battle.PutOwn(CardId::NeuPizzaBoy, 0, 0.5f);
  const Node& bar = hurt.node.GetInChildren<CardHealthBar>()->node;
  const Plate& below = *hurt.CurrentPlate()->downPlate;
  constexpr float GiantsHeight = 130;
  const auto isAboveHisHead = [&] {
    battle.Run(0.1f);
    const Rect box = bar.WorldBox();
    return box.y + box.h < below.node.WorldPosition().y - GiantsHeight;
  };
  EXPECT_FALSE(isAboveHisHead());
  Card& giant = battle.PutOwn(CardId::MsiaBoss, below.Id());
  EXPECT_TRUE(isAboveHisHead());
  giant.KillThis(true);
  EXPECT_FALSE(isAboveHisHead());
}

TEST(CardHealthBar, ShowsOnceHealthIsMissingAlsoOfABoss) {
  TestBattle battle;
  Card& boss = battle.PutEnemy(CardId::MsiaBoss, 3);
  const Node& bar = boss.node.GetInChildren<CardHealthBar>()->node;
  EXPECT_EQ(bar.alpha, 0);
  boss.AddHealth(-1);
  EXPECT_EQ(bar.alpha, 1);
}

}  // namespace
