#include "core/shell/scene_transition_controller.h"
#include "engine/tables/table.h"
#include "online/ads/cast_video.h"
#include "research/challenges/custom_tap_challenge.h"
#include "research/challenges/tap_challenge_milestone_controller.h"
#include "research/challenges/tap_challenge_tries_refresh_ui.h"
#include "support/tap_challenge_game.h"
#include "support/test_video.h"

namespace {

using namespace std::chrono_literals;

class TapChallengeList : public TapChallengeGame {
 protected:
  static int& ClipsLeft() { return Player().Data().bounds.dailyBoundTCCDReduction.count; }
  static void SpendAll() {
    while (Research().SpendTryCount()) {
    }
  }
};

TEST_F(TapChallengeList, ResearchOpensAChallengeAndATryStartsIt) {
  Research().ModifyUpgrade(AddTapDamage, 180);
  OpenBook();
  EXPECT_TRUE(Sees("Requires Lv 180 Tap damage*Requires Lv 50 Target health")) << "half met, both named";
  Press("Start near Night Market");
  Run(3);
  EXPECT_EQ(Tries(), 2);
  ASSERT_TRUE(SceneTransitionController::IsAtScene(SceneId::TapChallenge));
  EXPECT_EQ(Challenge().CurrentShareLevel(), TapChallenges().at(1).customData.data.playerLevel);
}

TEST_F(TapChallengeList, WithoutTriesOrClipsItSaysHowLongToWait) {
  SpendAll();
  ClipsLeft() = 0;
  OpenBook();
  EXPECT_FALSE(Sees("Taps/watch"));
  Press("Start near Warm-up");
  EXPECT_TRUE(Sees("No tries left. You get another in 3:59:*"));
}

TEST_F(TapChallengeList, OnlyAClipWatchedToItsEndShortensTheWait) {
  TestVideo& video = TestVideo::Install();
  SpendAll();
  OpenBook();
  Press("Taps/watch");
  Press("Taps/clip_watch");
  video.LeaveEarly();
  Run(0.5f);
  EXPECT_EQ(ClipsLeft(), 4);
  EXPECT_GT(-Research().TimeLeft(), 3h);

  Press("Taps/clip_watch");
  video.WatchToTheEnd();
  Run(0.5f);
  EXPECT_TRUE(Sees("2:58:*"));
  game.RestartAfterPowerCut();
  EXPECT_EQ(ClipsLeft(), 3);
}

TEST_F(TapChallengeList, AClipIsOfferedOnlyWhenItIsReady) {
  SpendAll();
  OpenBook();
  Press("Taps/watch");
  Press("Taps/clip_watch");
  Press("Clip/leave");
  Press("Taps/clip_watch");
  EXPECT_TRUE(Sees("Taps/no_clip"));
  Press("OK");
  Press("Taps/clip_decline");
  const auto canWatch = [] { return robot::FindControl("Taps/watch")->state != robot::Control::State::Disabled; };
  EXPECT_FALSE(canWatch());
  Run(CastVideo::RestSeconds);
  EXPECT_TRUE(canWatch());
}

TEST_F(TapChallengeList, TheLastClipShortensOnlyWhatIsLeft) {
  TestVideo& video = TestVideo::Install();
  SpendAll();
  OpenBook();
  for (int i = 0; i < 3; ++i) {
    Press("Taps/watch");
    Press("Taps/clip_watch");
    video.WatchToTheEnd();
    Run(0.5f);
  }
  Press("Taps/watch");
  EXPECT_TRUE(Sees("*comes 56:* sooner*"));
}

TEST_F(TapChallengeList, MilestonesArePaidInTurnAndOnlyOnce) {
  const auto& milestones = SO_TCUMilestoneStaticData::Get().data;
  Player().Data().careerStatsData.highestTapChallengeScore = milestones.at(1).targetDamage;
  const int gems = Player().Data().gem, books = Player().Data().bookNeutral;
  OpenBook();
  Press("Taps/claim");
  EXPECT_TRUE(Sees(milestones.at(0).targetDamage.ToString() + " damage reward."));
  game.RestartAfterPowerCut();
  OpenBook();
  Press("Taps/claim");
  EXPECT_EQ(Player().Data().gem, gems + milestones.at(0).reward.count);
  EXPECT_EQ(Player().Data().bookNeutral, books + milestones.at(1).reward.count);
  EXPECT_TRUE(Sees("Next reward at " + milestones.at(2).targetDamage.ToString()));
  EXPECT_FALSE(TapChallengeMilestoneController::CanClaim());
}

TEST_F(TapChallengeList, DoorAndTabAreMarkedUntilTheRewardIsClaimed) {
  const auto isMarked = [](const char* control) {
    return std::ranges::count(robot::FindControl(control)->names, "!") > 0;
  };
  Player().Data().careerStatsData.highestTapChallengeScore = SO_TCUMilestoneStaticData::Get().data[0].targetDamage;
  Player().SetMaxEndlessIndex(1750);
  game.Enter(SceneId::Deck);
  EXPECT_TRUE(isMarked("Taps"));
  Press("Taps");
  EXPECT_TRUE(isMarked("Taps/challenges"));
  for (const char* control : {"Taps/claim", "Collect"}) Press(control);
  EXPECT_FALSE(isMarked("Taps/challenges"));
  Press("close");
  EXPECT_FALSE(isMarked("Taps"));
}

TEST_F(TapChallengeList, AfterTheLastMilestoneNothingIsLeft) {
  CareerStatsData& career = Player().Data().careerStatsData;
  career.highestTapChallengeScore = career.claimedTapChallengeScore = Number(1e15);
  OpenBook();
  EXPECT_TRUE(Sees("Generic/g_none"));
  EXPECT_FALSE(TapChallengeMilestoneController::CanClaim());
}

TEST(TapChallengeWait, ShowsHoursOnlyWhileThereAreSome) {
  EXPECT_EQ(WaitText(-(1h + 5min + 9s)), "1:05:09");
  EXPECT_EQ(WaitText(-(4min + 30s)), "04:30");
}

TEST(TapChallengeTable, APrizeOtherThanStonesIsNamed) {
  const std::string sound = R"("name": "TapChallenge1", "worldId": 0, "playerLevel": 1, "challengeTime": 9,
      "extraValue": [1], "waves": [{"cards": [{"card": "FrdChef", "at": [1, 1]}]}])";
  for (const char* prize : {"", R"(, "firstClearRewards": [{"type": "Gem", "count": 1}])",
                            R"(, "rewards": [{"chance": 9, "type": "BookEpic", "count": 1}])"}) {
    SCOPED_TRACE(prize);
    const size_t faults = *prize ? 1 : 0;
    const TableComplaints complaints;
    EXPECT_EQ(ReadTapChallenges(ParseTable("[{" + sound + prize + "}]", "taps", "name")).size(), 1 - faults);
    EXPECT_EQ(complaints.lines.size(), faults);
  }
}

}  // namespace
