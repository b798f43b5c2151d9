#include <set>

#include "artifacts/artifact_controller.h"
#include "board/card/card.h"
#include "cards/rewards/gift_popup.h"
#include "core/shell/scene_transition_controller.h"
#include "engine/base/format.h"
#include "records/ids/card_ids.h"
#include "research/challenges/custom_tap_challenge.h"
#include "support/tap_challenge_game.h"
#include "tap/tap_controller.h"

namespace {

using TapChallengeMode = TapChallengeGame;

TEST(TapChallengeStones, FollowTheScoreAndNeverOverflow) {
  constexpr int Most = std::numeric_limits<int>::max();
  const struct {
    const char* name;
    Number score;
    double factor;
    int multiplier, stones;
  } cases[] = {
      {"nothing still pays the multiplier", 0, 1, 3, 3},
      {"just below two", 1999, 1, 1, 1},
      {"rounds down", 2999, 1, 1, 2},
      {"factor, then multiplier", 10'500'000, 0.5, 3, 15750},
      {"a score beyond an int pays the most", Number(1e20), 1, 1, Most},
      {"so does one that the multiplier takes beyond", Number(1e12), 1, 3, Most},
  };
  for (const auto& c : cases) EXPECT_EQ(TapChallenge::StonesFor(c.score, c.factor, c.multiplier), c.stones) << c.name;
}

int StonesInTheFirstFor(const Number& score) {
  const auto& [requirement, first] = *TapChallenges().begin();
  return TapChallenge::StonesFor(score, first.extraValue.at(0), 1);
}

TEST_F(TapChallengeMode, PaysWhatWasDealtInTimeOnceAndKeepsIt) {
  const int stones = StonesInTheFirstFor(40'000);
  TapChallenge& challenge = Begin();
  Press("950,480");
  Run(0.5f);
  const Number tapped = challenge.TotalDamageDealt();
  EXPECT_GE(tapped, Number(144));
  Hit(*Dummies()[0], 1, Dummies()[0]);
  EXPECT_EQ(challenge.TotalDamageDealt(), tapped) << "what they do to each other is no score";
  Hit(*Dummies()[0], Number(40'000) - tapped);
  SkipTo(0);
  EXPECT_EQ(Stones(), stones);

  Hit(*Dummies()[0], 1'000'000);
  Run(4);
  EXPECT_EQ(challenge.TotalDamageDealt(), Number(40'000));
  EXPECT_TRUE(Sees("40K"));
  EXPECT_TRUE(Sees(Format("+ {0}", stones)));
  EXPECT_EQ(challenge.TotalTapCount(), 1);
  Press("Continue");
  robot::WaitFor(Format("x{0}", stones));
  EXPECT_TRUE(Sees("Warm-up")) << "where the next try waits";
  game.RestartAfterPowerCut();
  EXPECT_EQ(Stones(), stones);
  EXPECT_EQ(Player().Data().careerStatsData.highestTapChallengeScore, Number(40'000));
}

TEST_F(TapChallengeMode, EndsWhenNoWaveIsLeftAndNobodyGetsThereInTime) {
  Research().ModifyUpgrade(ChallengeTime, 30);
  TapChallenge& challenge = Begin();
  challenge.SetBossTime(1000);
  std::set<int> places;
  while (!challenge.HasEnded()) {
    for (Plate* dummy : Dummies()) {
      places.insert(dummy->Id());
      Hit(*dummy, 100'000);
    }
    if (challenge.CheckIsBossWave()) {
      ASSERT_GT(challenge.BossTimer(), 60);
    }
    Run(0.05f);
  }
  EXPECT_EQ(places.size(), 6u) << "the dummy comes anywhere";
  EXPECT_TRUE(Sees("Taps/all_cleared"));
  EXPECT_EQ(Stones(), StonesInTheFirstFor(80 * 100'000));
}

TEST_F(TapChallengeMode, LeavingEarlyPaysAndShowsNothing) {
  Begin();
  Hit(*Dummies()[0], 50'000);
  Press("house");
  Press("Battle/go_home");
  Run(4);
  ASSERT_TRUE(SceneTransitionController::IsAtScene(SceneId::Deck));
  EXPECT_FALSE(GiftPopup::Instance()->IsOpen());
  EXPECT_EQ(Stones(), 0);
}

TEST_F(TapChallengeMode, AnEffortThatBeginsInTheIntroLastsToTheEnd) {
  Research().ModifyUpgrade(ChallengeAddAllyDummyCount, 1);
  Research().ModifyUpgrade(ChallengeLastDitchEffort, 1);
  game.Enter(SceneId::TapChallenge);
  Run(31);
  ASSERT_TRUE(Challenge().IsStarted() && !Challenge().HasEnded());
  EXPECT_EQ(Helpers().at(0)->Target()->Stats().Attack().CurrentValue(), Number(1020));
  EXPECT_GT(Challenge().TotalDamageDealt(), Number(3000)) << "the helper scores";
}

// At their full level they would pay thousands of times the stones.
TEST_F(TapChallengeMode, TakesArtifactsAtTheirFirstLevelOnly) {
  const Number bare = Begin().Parts().tap->CurrentTapDamage();
  ArtifactController::Instance()->AddArtifact(ArtifactId::AddTapDamage, 200);
  const Number helped = Begin().Parts().tap->CurrentTapDamage();
  EXPECT_GT(helped, bare);
  EXPECT_LT(helped, bare * 1.1);
}

TEST_F(TapChallengeMode, ItsMetersShowTimeAndPace) {
  Research().ModifyUpgrade(ChallengeShowCountdownTime, 1);
  Research().ModifyUpgrade(ChallengeShowTapPerMinute, 1);
  TapChallenge& challenge = Begin();
  challenge.SetBossTime(30);
  for (int i = 0; i < 10; ++i) challenge.Parts().tap->Detect({{748, 300}});
  SkipTo(1);
  Run(1.5f);
  EXPECT_TRUE(Sees("0.0"));
  EXPECT_TRUE(Sees("20"));
}

TEST_F(TapChallengeMode, NoDummyHasASkillThatWouldChangeTheScore) {
  Research().ModifyUpgrade(ChallengeAddFoeDummyCount, 5);
  for (const CustomTapChallenge& entry : TapChallenges()) {
    SCOPED_TRACE(entry.customData.lkTitle);
    SceneTransitionController::Instance()->GoToScene(SceneId::TapChallenge, LoadingStyle::Face, &entry.customData);
    Run(7);
    ASSERT_EQ(Dummies().size(), 6u);
    for (const Plate* dummy : Dummies()) EXPECT_FALSE(dummy->Target()->Passive()) << ToName(dummy->CardId());
  }
}

}  // namespace
