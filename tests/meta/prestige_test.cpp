#include <algorithm>
#include <optional>
#include <tuple>

#include "core/shell/scene_transition_controller.h"
#include "core/ui/panels_controller.h"
#include "data/player_data_controller.h"
#include "engine/input/input.h"
#include "engine/system/app.h"
#include "engine/text/label.h"
#include "meta/progress/milestones.h"
#include "meta/progress/prestige_popup.h"
#include "meta/progress/prestige_ui.h"
#include "modes/endless/endless_gameplay.h"
#include "records/ids/endless_constants.h"
#include "records/ids/panel_ids.h"
#include "scenes/all_scenes.h"
#include "scenes/long_lived.h"
#include "scenes/scene_builders.h"
#include "support/stored_player.h"

namespace {

using EndlessConstants::GetIndexByStage;

constexpr Vec2 PrestigeButton{170, 586}, StartAnew{640, 540};

// A player who ends his run, and a program that may end as well.
class Prestige : public StoredPlayer {
 protected:
  Prestige() { Launch(); }

  void Launch() {
    app.emplace(App::Settings{.hasWindow = false, .preferences = file});
    AddAllScenes(app->scenes);
    MakeLongLivedObjects();
    Enter();
  }
  // Between two frames the file may be written; what happens after that is lost.
  void LaunchAfterAPowerCut() {
    Preferences::Get().Flush();
    const std::filesystem::path onDisk = folder / "on_disk";
    std::filesystem::copy_file(file, onDisk);
    app.reset();
    std::filesystem::rename(onDisk, file);
    Launch();
  }
  void Enter() {
    app->scenes.Load(SceneId::Endless);
    Run(0.5f);
  }
  void Run(float seconds) {
    for (float t = 0; t < seconds; t += FrameSeconds) app->Step();
  }
  void Click(Vec2 place) {
    app->input.ClickAt(place);
    Run(0.4f);
  }

  void PlayTo(int completedStages) {
    Player().SetMaxEndlessIndex(GetIndexByStage(completedStages));  // No milestone to celebrate.
    Mode().StartGame();
    Mode().SetIndex(GetIndexByStage(completedStages));
    Mode().SaveCurrentProgress();
  }
  void AskForPrestige() {
    Click(PrestigeTab());
    Click(PrestigeButton);
  }

  bool IsShown(const std::string& text) {
    const std::vector<Label*> labels = app->world.SceneRoot().GetAllInChildren<Label>();
    return std::ranges::any_of(labels, [&](Label* label) { return label->Text() == text && label->node.IsShown(); });
  }

  static Vec2 PrestigeTab() {
    return PanelsController::Instance()->GetThisButton(drawer::PrestigePanel)->WorldPosition();
  }
  static EndlessGameplay& Mode() { return static_cast<EndlessGameplay&>(*GameplayPVE::Instance()); }
  static PlayerDataController& Player() { return *PlayerDataController::Instance(); }

  std::optional<App> app;
};

TEST_F(Prestige, PaysForTheStagesAndLeadsToTheDecks) {
  const struct {
    const char* name;
    int stages;
    double extraPercent;
    int ideas;
  } cases[] = {{"too short to be worth anything", 12, 25, 0},
               {"forty stages", 40, 0, 13},
               {"with a quarter on top, in whole ideas", 40, 25, 16}};
  double count = 0;
  for (const auto& c : cases) {
    SCOPED_TRACE(c.name);
    Enter();
    EXPECT_FALSE(Mode().IsStarted()) << "the next run starts anew";
    PlayTo(c.stages);
    Mode().CurrentReward().SetExtraPrestigesReward(c.extraPercent);
    const int before = Player().Data().idea;
    AskForPrestige();
    EXPECT_TRUE(PlayerDataController::EndlessProgressExist()) << "not before he has confirmed it";
    app->input.ClickAt(StartAnew);
    Click(StartAnew);
    Run(6);
    EXPECT_EQ(Player().Data().idea, before + c.ideas);
    EXPECT_EQ(Player().Data().careerStatsData.totalPrestigeCount, ++count);
    EXPECT_FALSE(PlayerDataController::EndlessProgressExist()) << "the deck is free again";
    EXPECT_TRUE(SceneTransitionController::IsAtScene(SceneId::Deck));
  }
}

// Either the run is still there, or its ideas are.
TEST_F(Prestige, APowerCutNeitherLosesNorDoublesTheIdeas) {
  const int before = Player().Data().idea;
  std::vector<bool> paid;
  for (const int frames : {0, 1, 2, 3, 60}) {
    SCOPED_TRACE(frames);
    PlayTo(40);
    AskForPrestige();
    app->input.ClickAt(StartAnew);
    for (int i = 0; i < frames; ++i) app->Step();
    LaunchAfterAPowerCut();
    paid.push_back(!PlayerDataController::EndlessProgressExist());
    EXPECT_EQ(Player().Data().idea, before + (paid.back() ? 13 : 0));
    EXPECT_EQ(Mode().IsStarted(), !paid.back());
    std::ignore = Player().AddToIdea(before - Player().Data().idea);
  }
  EXPECT_FALSE(paid.front());
  EXPECT_TRUE(paid.back());
}

// The first lesson hands one over for a run that is worth nothing.
TEST_F(Prestige, AHandedOverRewardIsShownAndPaid) {
  PlayTo(9);
  auto& page = *PanelsController::Instance()->GetThisPanel(drawer::PrestigePanel)->Get<PrestigeUI>();
  {
    EndlessReward reward;
    reward.SetCompletedStages(40);
    page.InitializeReward(reward);
  }
  int confirmed = 0;
  page.popup->Confirmed.Add([&] { ++confirmed; });
  const int before = Player().Data().idea;
  AskForPrestige();
  EXPECT_TRUE(IsShown("13"));
  EXPECT_TRUE(IsShown("+ 13"));
  Click(StartAnew);
  PanelsController::Instance()->CloseCurrentPanel();
  Run(6);
  EXPECT_EQ(confirmed, 1);
  EXPECT_EQ(Player().Data().idea, before + 13);
  EXPECT_TRUE(SceneTransitionController::IsAtScene(SceneId::Deck)) << "although the page was closed meanwhile";
}

TEST_F(Prestige, TheBarLeadsFromMilestoneToMilestone) {
  Click(PrestigeTab());
  const int last = ::Milestones().back().stage;
  const std::pair<int, const char*> cases[] = {
      {4, "Clear stage 5"}, {5, "Clear stage 10"}, {49, "Clear stage 50"}, {last, "Max"}};
  for (const auto& [cleared, text] : cases) {
    Player().SetMaxEndlessIndex(GetIndexByStage(cleared));
    EXPECT_TRUE(IsShown(text)) << text;
  }
}

}  // namespace
