#include "support/tap_challenge_game.h"

namespace {

class ResearchTree : public TapChallengeGame {
 protected:
  void Open() {
    OpenBook();
    Press("Research");
  }
};

TEST_F(ResearchTree, ALockedNodeOpensWithItsLastRequirementAndEndsAtItsMaximum) {
  Research().ModifyUpgrade(AddTapDamage, 4);
  Player().AddToStone(55);
  Open();
  Press("ChallengeResearch");
  EXPECT_TRUE(Sees("Requires level 5 Tap damage"));
  EXPECT_FALSE(Sees("Unlock"));

  Press("AddTapDamage");
  EXPECT_TRUE(Sees("Your taps deal 8% (+2%) more damage."));
  Press("Upgrade");
  Press("ChallengeResearch");
  Press("Unlock");
  EXPECT_EQ(Stones(), 0);
  EXPECT_TRUE(Sees("--"));
}

TEST_F(ResearchTree, TheButtonBuysOnWhileItIsHeld) {
  Player().AddToStone(8);
  Open();
  robot::Hold("Unlock");
  EXPECT_GT(Research().GetUpgradeLevel(AddTapDamage), 1);
  const int level = Research().GetUpgradeLevel(AddTapDamage);
  Player().AddToStone(100);
  Run(1);
  EXPECT_EQ(Research().GetUpgradeLevel(AddTapDamage), level) << "it was let go";
}

TEST_F(ResearchTree, AllBonusesShowsWhatABattleReckons) {
  Research().ModifyUpgrade(DoubleTapDamage, 20);
  Research().ModifyUpgrade(SpecialStoneDamage, 40);
  Research().ModifyUpgrade(ChallengeTime, 12);
  Research().ModifyUpgrade(ChallengeAddFoeDummyHp, 3);
  Open();
  Press("All bonuses");
  for (const char* value : {"x2.32", "x0.6", "x1.1", "x0.5", "42 s", "160K"}) EXPECT_TRUE(Sees(value)) << value;
}

}  // namespace
