// The steps between the lessons, none of which says anything.
#include "cards/home/home_panel.h"
#include "core/shell/scene_transition_controller.h"
#include "data/player.h"
#include "engine/scene/world.h"
#include "meta/days/daily_controller.h"
#include "meta/missions/mission_controller.h"
#include "meta/title/title_screen_controller.h"
#include "modes/endless/endless_save.h"
#include "records/ids/panel_ids.h"
#include "records/ids/scene_ids.h"
#include "tutorials/scripts/scripts.h"
#include "tutorials/tutorial_resolver.h"

namespace {

// A new player goes from the title straight into the first run.
class Tutorial_Core_1 final : public Tutorial_Resolver {
  Routine Play() override {
    World::Get().SceneRoot().GetInChildren<TitleScreenController>()->CustomStartInterrupt = [] {
      SceneTransitionController::Instance()->GoToScene(SceneId::Endless, LoadingStyle::Dawg);
    };
    co_return;
  }
};

// While the second run's lessons are pending, the hub offers only what has been taught.
class Tutorial_Core_5_D final : public Tutorial_Resolver {
 public:
  explicit Tutorial_Core_5_D(bool withArtifacts) : hasArtifacts(withArtifacts) {}

 private:
  Routine Play() override {
    Page<HomePanel>(hub::HomePanelId).SetGumTopObjectsActive(false);
    IgnoreBackKey();
    Tabs().HideAllButton();
    Tabs().ShowThisButton({hub::DecksPanel, hub::HomePanelId});
    if (hasArtifacts) Tabs().ShowThisButton({hub::ArtifactsPanel});
    co_return;
  }

  bool hasArtifacts;
};

// After the lessons, every scene begins with the login reward and the missions.
class Tutorial_Core_End final : public Tutorial_Resolver {
  Routine Play() override {
    if (auto* login = DailyController::Instance()) login->Init();
    if (auto* missions = MissionController::Instance()) missions->Init();
    co_return;
  }
};

class Tutorial_BackwardCompatibility final : public Tutorial_Resolver {
  Routine Play() override {
    Player().SetTutorialIndex(TutorialProgress::EndIndex);
    Player().SetTutorialShownLock(TutorialShownLockId::CoreDone, 1);
    co_return;
  }
};

// Who played before there were lessons skips them when he has beaten a boss, or would lose a run to them.
class Tutorial_EarlyRecord final : public Tutorial_Resolver {
  Routine Play() override {
    constexpr int AfterFirstBoss = 25;
    const bool hasPlayed = Player().Data().maxEndlessIndex >= AfterFirstBoss || LoadEndlessData();
    Player().SetTutorialIndex(hasPlayed ? 0 : TutorialProgress::NewPlayer);
    co_return;
  }
};

}  // namespace

namespace lessons {
Tutorial_Resolver& AddStraightToBattle(Node& node) { return node.Add<Tutorial_Core_1>(); }
Tutorial_Resolver& AddHubBeforeArtifacts(Node& node) { return node.Add<Tutorial_Core_5_D>(false); }
Tutorial_Resolver& AddHubAfterArtifacts(Node& node) { return node.Add<Tutorial_Core_5_D>(true); }
Tutorial_Resolver& AddCoreEnd(Node& node) { return node.Add<Tutorial_Core_End>(); }
Tutorial_Resolver& AddBackwardCompatibility(Node& node) { return node.Add<Tutorial_BackwardCompatibility>(); }
Tutorial_Resolver& AddEarlyRecord(Node& node) { return node.Add<Tutorial_EarlyRecord>(); }
}  // namespace lessons
