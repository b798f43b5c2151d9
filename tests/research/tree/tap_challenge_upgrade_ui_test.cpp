#include "board/card/card.h"
#include "engine/base/format.h"
#include "support/tap_challenge_game.h"
#include "tap/special_tap.h"
#include "tap/tap_controller.h"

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
  EXPECT_TRUE(Sees("Requires Lv 5 Tap damage"));
  EXPECT_FALSE(Sees("Unlock"));

  Press("AddTapDamage");
  EXPECT_TRUE(
      Sees(Format("Your taps deal {0}% (+{1}%) more damage.", Figure(AddTapDamage, 4), Figure(AddTapDamage, 1))));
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
  const TapChallenge& challenge = Begin();
  std::vector<std::string> reckoned = {Format("{0} s", static_cast<int>(challenge.CurrentBossDuration())),
                                       Dummies()[0]->Target()->Stats().health.MaxValue().ToString()};
  const SpecialTap& special = challenge.Parts().tap->Special();
  for (const SpecialTapBuff* kind :
       {&special.doubleTapBuff, &special.burstTapBuff, &special.multiTapBuff, &special.heroicTapBuff}) {
    reckoned.push_back(Format("x{0}", std::round(kind->TotalGainAddictive() * 100) / 100));
  }
  Open();
  Press("All bonuses");
  for (const std::string& value : reckoned) EXPECT_TRUE(Sees(value)) << value;
}

}  // namespace
