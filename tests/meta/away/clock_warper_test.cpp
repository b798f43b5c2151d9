#include "meta/away/clock_warper.h"

#include "core/util/time_text.h"
#include "support/endless_run.h"
#include "support/test_video.h"

namespace {

using namespace std::chrono_literals;

class Warper : public EndlessRun {
 protected:
  void OpenPage(int bestStage) {
    robot::BecomeTypicalPlayer(bestStage);
    robot::SaveTypicalRun(12);
    game.Enter(SceneId::Endless);
    Press("Prestige");
  }
  void Pass(std::chrono::seconds span) {
    game.MoveClock(span);
    Run(1.1f);
  }
  static const ClockWarperSettings& Settings() {
    return World::Get().SceneRoot().GetInChildren<ClockWarper>()->settings;
  }
  // That has begun some seconds ago.
  static bool SeesRest(std::chrono::seconds span) { return Sees(HoursText(span - 30s).substr(0, 5) + ":*"); }
  static float Speed() { return Hand().GetTimeDeltaTime(1); }
  static int Books() { return Player().Data().bookNeutral + Player().Data().bookEpic + Player().Data().bookLegendary; }
};

TEST_F(Warper, OpensAtItsStageRunsForItsTimeAndRests) {
  OpenPage(84);
  EXPECT_FALSE(Sees("Speed up"));
  Player().SetMaxEndlessIndex(425);
  Press("Speed up");
  Press("Start");
  const ClockWarperSettings::Plan plan = Settings().standard;
  const std::chrono::seconds length(plan.seconds);
  Pass(length - 5s);
  EXPECT_EQ(Speed(), plan.speed);
  Press("Stop");  // Left open while the plan ends, the dialog must not offer a new one.
  Pass(5s);
  EXPECT_EQ(Speed(), 1);
  const std::chrono::hours cooldown(plan.cooldownHours);
  EXPECT_TRUE(SeesRest(cooldown - length));
  EXPECT_FALSE(Sees("Start") || Sees("Watch") || Sees("Speed up"));
  Pass(cooldown - length - 1min);
  EXPECT_FALSE(Sees("Start"));
  Pass(1min);
  EXPECT_TRUE(Sees("Start"));
}

TEST_F(Warper, AnAnsweredQuestionDoesNotTurnIntoTheOtherOneWhileItFades) {
  const auto answer = [](std::string_view button) {
    Input::Get().ClickAt(robot::Reach(button));
    Run(0.05f);
  };
  OpenPage(100);
  Press("Speed up");
  answer("Start");
  EXPECT_TRUE(Sees("Warper/standard"));
  EXPECT_FALSE(Sees("Warper/ask_stop"));
  Press("Stop");
  answer("Stop near Keep going");
  EXPECT_TRUE(Sees("Warper/ask_stop"));
  EXPECT_FALSE(Sees("Warper/standard"));
}

TEST_F(Warper, TheBoostedPlanNeedsAWholeClipAndOutlivesAPowerCutWithOneGift) {
  OpenPage(100);
  TestVideo& video = TestVideo::Install();
  video.Load();
  const int books = Books();
  Press("Speed up");
  Press("Watch");
  video.LeaveEarly();
  Run(0.5f);
  EXPECT_EQ(Speed(), 1);
  Press("Watch");
  video.WatchToTheEnd();
  Run(0.5f);
  const int withGift = Books();
  EXPECT_GT(withGift, books);

  game.RestartAfterPowerCut(SceneId::Endless);
  EXPECT_EQ(Speed(), Settings().boosted.speed);
  EXPECT_EQ(Books(), withGift);
  Press("Prestige");
  Press("Stop");
  Press("Stop");
  EXPECT_EQ(Speed(), 1);
  game.Restart(SceneId::Endless);
  Press("Prestige");
  EXPECT_EQ(Speed(), 1);
  EXPECT_TRUE(SeesRest(std::chrono::hours(Settings().boosted.cooldownHours))) << "it rests although it was stopped";
}

TEST_F(Warper, ANewRunGoesOnWithThePlanAndItsRest) {
  robot::BecomeTypicalPlayer(100);
  game.Enter(SceneId::Endless);
  Press("Prestige");
  Press("Speed up");
  Press("Start");
  game.Enter(SceneId::Deck);  // Before the first wave: no run has been saved.
  game.Enter(SceneId::Endless);
  const ClockWarperSettings::Plan plan = Settings().standard;
  EXPECT_EQ(Speed(), plan.speed);
  Pass(std::chrono::seconds(plan.seconds));
  EXPECT_EQ(Speed(), 1);
  game.Enter(SceneId::Deck);
  ASSERT_TRUE(Player().SetRuntimeData(Player().Data())) << "a copy is restored";
  Preferences::Get().Flush();
  game.RestartAfterPowerCut(SceneId::Endless);
  Press("Prestige");
  EXPECT_TRUE(SeesRest(std::chrono::hours(plan.cooldownHours) - std::chrono::seconds(plan.seconds)));

  game.MoveClock(-30 * 24h);
  Run(2.1f);
  EXPECT_TRUE(SeesRest(std::chrono::hours(plan.cooldownHours))) << "never longer than it takes";
}

TEST_F(Warper, APlanThatAnEarlierVersionSavedWithTheRunOutlivesIt) {
  OpenPage(100);
  Press("Speed up");
  Press("Start");
  Preferences::Get().Delete("clockWarper");
  game.Enter(SceneId::Endless);
  EXPECT_EQ(Speed(), Settings().standard.speed);
  game.Enter(SceneId::Deck);
  ClearEndlessData();
  game.Enter(SceneId::Endless);
  EXPECT_EQ(Speed(), Settings().standard.speed);
}

}  // namespace
