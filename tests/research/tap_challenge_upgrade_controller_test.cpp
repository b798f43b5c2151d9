#include "engine/tables/table.h"
#include "support/tap_challenge_game.h"
#include "tap/tap_controller.h"

namespace {

using namespace std::chrono_literals;

class ResearchController : public TapChallengeGame {
 protected:
  static void Spend(int tries) {
    for (int i = 0; i < tries; ++i) ASSERT_TRUE(Research().SpendTryCount());
  }
  static long MinutesToWait() { return std::chrono::round<std::chrono::minutes>(-Research().TimeLeft()).count(); }
  void Pass(std::chrono::seconds span) {
    game.MoveClock(span);
    Run(1.1f);
  }
};

TEST_F(ResearchController, SellsOnlyWhatIsOpenAffordableAndBelowItsMaximum) {
  EXPECT_FALSE(Research().Buy(AddTapDamage)) << "no stones";
  Player().AddToStone(1000);
  EXPECT_FALSE(Research().Buy(ChallengeResearch)) << "needs tap damage 5";
  for (int i = 0; i < 5; ++i) EXPECT_TRUE(Research().Buy(AddTapDamage));
  EXPECT_TRUE(Research().Buy(ChallengeResearch));
  EXPECT_FALSE(Research().Buy(ChallengeResearch)) << "has one level";
  EXPECT_FALSE(Research().ModifyUpgrade(ChallengeResearch, 2));
  EXPECT_FALSE(Research().IsAvailable(EndlessResearch)) << "one of its two requirements is missing";
  EXPECT_EQ(Stones(), 1000 - 15 - 50);
}

TEST_F(ResearchController, LevelsStonesAndTriesSurviveAPowerCut) {
  Player().AddToStone(10);
  Research().Buy(AddTapDamage);
  Research().Buy(AddTapDamage);
  Spend(1);
  Run(0.02f);
  game.RestartAfterPowerCut();
  EXPECT_EQ(Research().GetUpgradeLevel(AddTapDamage), 2);
  EXPECT_EQ(Stones(), 7);
  EXPECT_EQ(Tries(), 2);
}

TEST_F(ResearchController, TakesUpARestoredRecordAndSavesIntoIt) {
  Research().ModifyUpgrade(AddTapCritChance, 50);
  const TapController& tap = *Begin().Parts().tap;
  const Number plain = tap.CurrentTapDamage();
  PlayerRuntimeData restored = Player().Data();
  restored.tcuDict = {{AddTapDamage, 50}, {BadLuckChance, 3}};
  restored.dtavDict[DateTimeAndValueEnum::tcu_tries].value = 1;
  Player().SetRuntimeData(restored);

  EXPECT_EQ(Tries(), 1);
  EXPECT_NEAR((tap.CurrentTapDamage() / plain).ToDouble(), 1 + Figure(AddTapDamage, 50) / 100, 1e-6);
  EXPECT_FLOAT_EQ(tap.CurrentTapCritChance(), 5) << "the old record's research is gone";
  EXPECT_TRUE(Research().IsAvailable(AddTapDamage)) << "everybody has the root";
  Research().UpUpgrade(AddTapDamage, 1);
  Run(0.02f);
  game.RestartAfterPowerCut();
  EXPECT_EQ(Research().GetUpgradeLevel(AddTapDamage), 51);
}

TEST_F(ResearchController, TheWaitBeginsWithTheFirstTrySpentAndGoesOn) {
  Pass(10h);
  Spend(1);
  Pass(1h);
  Spend(2);
  EXPECT_FALSE(Research().SpendTryCount());
  EXPECT_EQ(MinutesToWait(), 180);
  Pass(3h);
  EXPECT_EQ(Tries(), 1);
  EXPECT_EQ(MinutesToWait(), 240);
}

TEST_F(ResearchController, TriesComeBackWhileTheGameIsClosed) {
  Spend(3);
  game.Restart(SceneId::Title, 9h);
  EXPECT_EQ(Tries(), 2);
  EXPECT_EQ(MinutesToWait(), 180);
  game.Restart(SceneId::Title, 1000h);
  EXPECT_EQ(Tries(), 3);
}

TEST_F(ResearchController, TriesComeBackWhileTheComputerSleeps) {
  Spend(3);
  game.Sleep(9h);
  Run(1.1f);
  EXPECT_EQ(Tries(), 2);
  EXPECT_EQ(MinutesToWait(), 180);
}

TEST_F(ResearchController, AClockSetBackGivesNothing) {
  Spend(3);
  Pass(-30h);
  EXPECT_EQ(Tries(), 0);
}

TEST_F(ResearchController, AClipShortensTheWaitOrEndsIt) {
  Spend(3);
  Pass(1h);
  Research().ReduceTapChallengeRefreshTime();
  game.Restart();
  EXPECT_EQ(MinutesToWait(), 119);
  Pass(90min);
  Research().ReduceTapChallengeRefreshTime();
  EXPECT_EQ(Tries(), 1);
  EXPECT_EQ(MinutesToWait(), 240);
}

TEST(ResearchTable, NamesRowsThatCannotWork) {
  const struct {
    const char *name, *row, *complaint;
  } cases[] = {
      {"no effect", R"({"id": "BadLuckChance", "place": [1, 0], "maxLevel": 1})", "no node with an effect"},
      {"twice", R"({"id": "SlingshotResearch", "place": [1, 0], "maxLevel": 1})", "two rows"},
      {"locks itself", R"({"id": "AddTapDamage", "place": [1, 0], "maxLevel": 9, "requires": {"AddTapDamage": 1}})",
       "no earlier row"},
      {"out of reach",
       R"({"id": "AddTapDamage", "place": [1, 0], "maxLevel": 9, "requires": {"SlingshotResearch": 2}})",
       "no earlier row"},
  };
  for (const auto& c : cases) {
    SCOPED_TRACE(c.name);
    TableComplaints complaints;
    const std::string root = R"({"id": "SlingshotResearch", "place": [0, 0], "maxLevel": 1})";
    const SO_TapChallengeUpgradeStaticData table(ParseTable("[" + root + "," + c.row + "]", "nodes.json", "id"));
    ASSERT_EQ(complaints.lines.size(), 1u);
    EXPECT_NE(complaints.lines[0].find(c.complaint), std::string::npos);
  }
}

}  // namespace
