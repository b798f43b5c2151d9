// Whatever a new player does, and whatever happens to him, the lessons can be finished.
#include <gtest/gtest.h>

#include <set>

#include "cards/rewards/gift_popup.h"
#include "data/player_data_controller.h"
#include "engine/base/random.h"
#include "engine/text/label.h"
#include "modes/ad_dog/ads_dawg.h"
#include "modes/endless/endless_gameplay.h"
#include "modes/waves/generic_wave_composer.h"
#include "robot/game.h"
#include "robot/hand.h"
#include "robot/pupil.h"
#include "robot/sight.h"
#include "tutorials/scripts/scripts.h"
#include "tutorials/tutorial_manager.h"

namespace {

using namespace std::chrono_literals;

int Progress() { return PlayerDataController::Instance()->Data().tutorialIndex; }

// The whole text that is being said, or the objective. Empty while the player is left to himself.
std::string Step() {
  const TutorialManager* lesson = TutorialManager::Instance();
  if (!lesson) return {};
  const std::string arrow = lesson->PointedAt() ? " with an arrow" : "";
  if (lesson->refTextBox->IsShown()) return lesson->CurrentText() + arrow;
  return (lesson->refObjective->IsShown() ? lesson->txtObjectiveLabel->Text() : "") + arrow;
}

// Most of a run is waves between its lessons. These tests begin the same lessons many times, and skip those waves.
void SkipWaves() {
  auto* run = dynamic_cast<EndlessGameplay*>(GameplayPVE::Instance());
  if (!run || !run->IsStarted() || run->Index() < 0 || run->adsDawg->IsRunning() || !Step().empty()) return;
  const bool isFirstRun = Progress() == TutorialProgress::NewPlayer;
  const std::vector<std::pair<int, int>> gaps =
      isFirstRun ? std::vector{std::pair{0, 17}, {18, 49}} : std::vector{std::pair{0, 49}, {50, 60}, {61, 85}};
  for (const auto& [from, to] : gaps) {
    if (run->Index() < from || run->Index() >= to) continue;
    run->SetHandLevel(GenericWaveComposer::GetLevelIndex(to) + 10, true);
    run->MoveToIndex(to);
  }
}

class NoDeadEnd : public testing::TestWithParam<int> {
 protected:
  // Plays all lessons, and calls `disturb` once at each of their steps.
  void LearnAll(const std::function<void()>& disturb) {
    game.Enter(SceneId::Title);
    const auto isDone = [&] {
      SkipWaves();
      if (const std::string step = Step(); !step.empty() && steps.insert(step).second) disturb();
      return Progress() == TutorialProgress::EndIndex;
    };
    robot::FollowLessonsUntil(isDone, 8000);
    EXPECT_GT(steps.size(), 25u) << "most steps were disturbed; fumbling clicks some away unseen";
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
  std::set<std::string> steps;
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
