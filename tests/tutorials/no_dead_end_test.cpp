// Whatever a new player does, and whatever happens to him, the lessons can be finished.
#include <gtest/gtest.h>

#include "artifacts/artifact_controller.h"
#include "cards/rewards/gift_popup.h"
#include "core/dialogs/text_popup.h"
#include "core/ui/panels_controller.h"
#include "engine/base/random.h"
#include "engine/base/troubles.h"
#include "meta/days/daily_controller.h"
#include "meta/shops/shop_stock.h"
#include "records/ids/panel_ids.h"
#include "robot/game.h"
#include "robot/hand.h"
#include "robot/pupil.h"
#include "robot/sight.h"
#include "robot/typical_player.h"
#include "support/lesson_steps.h"
#include "tutorials/tutorial_manager.h"

namespace {

using namespace std::chrono_literals;
using lesson_steps::Progress, lesson_steps::Step;

class NoDeadEnd : public testing::TestWithParam<int> {
 protected:
  // Plays all lessons, and calls `disturb` once at each of their steps.
  void LearnAll(const std::function<void()>& disturb) {
    game.Enter(SceneId::Title);
    EXPECT_GT(lesson_steps::VisitAll(disturb), 25u) << "most steps were disturbed; fumbling clicks some away unseen";
  }

  void Fumble() {
    const auto anywhere = [this] { return Vec2{float(luck.Int(0, 1280)), float(luck.Int(0, 720))}; };
    const std::vector<robot::Control> controls = Harmless();
    const Vec2 place = controls.empty() || luck.Percent(30) ? anywhere() : luck.Pick(controls).place;
    if (IsFatal(place)) return;
    Input& input = Input::Get();
    input.PressAt(place);
    robot::Wait(0.04f);
    const Vec2 end = luck.Percent(30) ? anywhere() : place;
    input.MoveTo(end);
    robot::Wait(0.04f);
    if (luck.Percent(20)) input.PressKey(Key::Escape);
    input.ReleaseAt(end);
    robot::Wait(0.02f * float(luck.Int(1, 15)));
  }

  static std::vector<robot::Control> Harmless() {
    std::vector<robot::Control> controls = robot::Controls();
    std::erase_if(controls, [](const auto& control) { return control.state != robot::Control::State::Ready; });
    return controls;
  }

  // Quitting is no dead end, but it would end the test.
  static bool IsFatal(Vec2 place) {
    const std::optional<robot::Control> quit = robot::FindControl("Generic/g_quit");
    return quit && quit->node->WorldBox().Contains(place);
  }

  robot::Game game{{.seed = GetParam()}};
  Random luck{static_cast<uint64_t>(GetParam())};
};

using Fumbling = NoDeadEnd;
using Mishaps = NoDeadEnd;

TEST_P(Fumbling, ClicksDragsAndEscapeAtEveryStep) {
  LearnAll([this] {
    for (int times = luck.Int(2, 12); times > 0; --times) Fumble();
  });
}

TEST_P(Mishaps, APowerCutAtEveryStep) {
  LearnAll([this] {
    const int before = Progress();
    game.RestartAfterPowerCut();
    EXPECT_EQ(Progress(), before);
  });
}

TEST_P(Mishaps, TwoClicksWithinAFrameAtEveryStep) {
  LearnAll([] {
    robot::Wait(1);
    const std::optional<Rect> target = TutorialManager::Instance()->PointedAt();
    for (int clicks = target ? 2 : 0; clicks > 0; --clicks) Input::Get().ClickAt(target->Centre());
    robot::Wait(FrameSeconds);
  });
}

TEST_P(Mishaps, MidnightAndAGiftAtEveryStep) {
  LearnAll([this] {
    game.Sleep(24h);
    GiftPopup::Instance()->DoBookNeutral(1, "For nothing");
    robot::Wait(0.5f);
    EXPECT_FALSE(GiftPopup::Instance()->IsOpen() && TutorialManager::Instance()->refRoot->IsShown())
        << "a gift opens under " << Step();
  });
}

TEST(Introductions, BringTheirPageWhenThePlayerHasLeftIt) {
  using enum TutorialShownLockId;
  for (const auto lock : {BossChallengeIntro, TapChallengeIntro}) {
    SCOPED_TRACE(ToName(lock));
    robot::Game game({.seed = 1});
    robot::BecomeTypicalPlayer(360);
    DailyController::disable = true;
    Player().SetTutorialShownLock(lock, 0);
    game.Enter(SceneId::Deck);
    const auto leave = [] {
      PanelsController& pages = *PanelsController::Instance();
      if (!pages.IsCurrent(hub::ShopPanel)) pages.OpenPanel(hub::ShopPanel);
    };
    leave();
    robot::FollowLessonsUntil([] { return TutorialManager::Instance()->PointedAt().has_value(); }, 60);
    leave();
    robot::FollowLessonsUntil([lock] { return Player().IsShownLock(lock); }, 60);
  }
}

TEST(Introductions, CloseWhatThePlayerOpensWhileAnotherPopupFades) {
  using enum TutorialShownLockId;
  for (const auto lock : {BossChallengeIntro, TapChallengeIntro}) {
    for (const char* door : {"Shop", "Career/career"}) {
      SCOPED_TRACE(std::string(ToName(lock)) + " after " + door);
      robot::Game game({.seed = 1});
      robot::BecomeTypicalPlayer(360);
      DailyController::disable = false;
      Player().SetTutorialShownLock(lock, 0);
      game.MoveClock(24h);
      game.Enter(SceneId::Title);
      robot::Press("Generic/g_start");
      robot::WaitFor("Next reward*");
      robot::Press(Key::Escape);
      robot::WaitFor("Generic/g_gift_collect");
      robot::Wait(1);
      Input::Get().ClickAt(robot::FindControl("Generic/g_gift_collect")->place);
      for (int frame = 0; frame < 60 && !robot::FindReadyControl(door); ++frame) robot::Wait(FrameSeconds);
      Input::Get().ClickAt(robot::FindControl(door)->place);
      robot::Wait(FrameSeconds);
      EXPECT_TRUE(robot::FindControl("close"));
      robot::WaitFor("Tutorial/next");
      EXPECT_FALSE(robot::FindControl("close"));
    }
  }
}

AdsDawg* Dog() {
  const auto* run = dynamic_cast<EndlessGameplay*>(GameplayPVE::Instance());
  return run ? run->adsDawg.Get() : nullptr;
}

TEST(FirstRun, TheDogWaitsForWhoeverReadsADialog) {
  robot::Game game({.seed = 1});
  game.Enter(SceneId::Title);
  lesson_steps::VisitAll([] {}, [] { return Dog() && Dog()->IsRunning(); });
  robot::Wait(5);
  troubles::Add({Trouble::Kind::NotSaved, "The disk is full"});
  robot::Wait(30);
  robot::Press("Generic/g_trouble_ok");
  bool isCaught = false;
  Dog()->Clicked.Add([&isCaught] { isCaught = true; });
  robot::FollowLessonsUntil([&isCaught] { return isCaught; }, 60);
}

TEST(SecondRun, TheDogStandsStillWhileALessonKeepsThePlayerFromIt) {
  robot::Game game({.seed = 1});
  Player().SetTutorialIndex(TutorialProgress::OpeningRead);
  game.Enter(SceneId::Endless);
  lesson_steps::VisitAll([] {}, [] { return TutorialManager::Instance()->CurrentText().starts_with("Ahem"); });
  Dog()->ComeOut();
  const float place = Dog()->node.position.x;
  robot::Wait(3);
  EXPECT_EQ(Dog()->node.position.x, place);
  robot::FollowLessonsUntil([place] { return Dog()->node.position.x != place; }, 60);
}

TEST(SecondRun, TheGemsOfTheShopsLessonPayForItsPack) {
  robot::Game game({.seed = 1});
  ShopStock dearer = ShopStock::Instance();
  dearer.offers[0].price = 350;
  const ShopStock::Replacement stock(dearer);
  Player().SetTutorialIndex(TutorialProgress::ArtifactsDone);
  game.Enter(SceneId::Endless);
  lesson_steps::VisitAll([] {});
}

TEST(SecondRun, TheArtifactsLessonCanBePaidByWhoeverOwnsSome) {
  robot::Game game({.seed = 1});
  Player().SetTutorialIndex(TutorialProgress::OpeningRead);
  for (int id = 1; id < 7; ++id) Artifacts().AddArtifact(static_cast<ArtifactId>(id), 1);  // Each makes a craft dearer.
  game.Enter(SceneId::Endless);
  lesson_steps::VisitAll([] {}, [] { return Progress() == TutorialProgress::ArtifactsDone; });
}

TEST(SecondRun, ALessonClosesTheQuestionThatStandsOpen) {
  robot::Game game({.seed = 1});
  Player().SetTutorialIndex(TutorialProgress::ArtifactsDone);
  game.Enter(SceneId::Endless);
  lesson_steps::VisitAll([] {}, [] { return dynamic_cast<EndlessGameplay*>(GameplayPVE::Instance())->Index() > 60; });
  TextPopup::Instance()->DoText("Take it apart?", [] {});
  robot::WaitFor("Tutorial/merchant", 600);
  EXPECT_FALSE(robot::Sees("Take it apart?"));
}

TEST(SecondRun, MissionsCountAsSoonAsTheLessonsAreDone) {
  robot::Game game({.seed = 1});
  Player().SetTutorialIndex(TutorialProgress::ArtifactsDone);
  game.Enter(SceneId::Endless);
  lesson_steps::VisitAll([] {});
  EXPECT_TRUE(robot::Sees("Missions/missions"));
  const auto record = [](const auto& mission) { return mission->id == MissionId::TotalKillNeutralsTierOne; };
  const auto kills = [&] { return (*std::ranges::find_if(Player().Data().achievementData, record))->index; };
  for (int seconds = 0; seconds < 60 && kills() == 0; ++seconds) robot::Wait(1);
  EXPECT_GT(kills(), 0);
}

TEST(Midnight, ItsRewardWaitsForTheQuitQuestion) {
  robot::Game game({.seed = 1});
  robot::BecomeTypicalPlayer(40);
  DailyController::disable = false;
  game.Enter(SceneId::Deck);
  robot::Press(Key::Escape);
  game.MoveClock(12h);
  robot::Wait(3);
  robot::Press("Generic/g_stay");
  robot::Wait(1);
  EXPECT_TRUE(robot::Sees("Next reward*"));
  robot::Press(Key::Escape);
  EXPECT_FALSE(robot::Sees("Next reward*"));
}

INSTANTIATE_TEST_SUITE_P(Seeds, Fumbling, testing::Values(1, 2, 3));
INSTANTIATE_TEST_SUITE_P(Seeds, Mishaps, testing::Values(1));

}  // namespace
