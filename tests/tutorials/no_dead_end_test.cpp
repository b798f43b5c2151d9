// Whatever a new player does, and whatever happens to him, the lessons can be finished.
#include <gtest/gtest.h>

#include "cards/rewards/gift_popup.h"
#include "engine/base/random.h"
#include "robot/game.h"
#include "robot/hand.h"
#include "robot/sight.h"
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

TEST_P(Mishaps, MidnightAndAGiftAtEveryStep) {
  LearnAll([this] {
    game.Sleep(24h);
    GiftPopup::Instance()->DoBookNeutral(1, "For nothing");
    robot::Wait(0.5f);
    EXPECT_FALSE(GiftPopup::Instance()->IsOpen() && TutorialManager::Instance()->refRoot->IsShown())
        << "a gift opens under " << Step();
  });
}

INSTANTIATE_TEST_SUITE_P(Seeds, Fumbling, testing::Values(1, 2, 3));
INSTANTIATE_TEST_SUITE_P(Seeds, Mishaps, testing::Values(1));

}  // namespace
