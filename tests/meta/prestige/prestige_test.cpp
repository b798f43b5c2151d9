#include <tuple>

#include "core/shell/scene_transition_controller.h"
#include "core/ui/panels_controller.h"
#include "engine/tables/table.h"
#include "meta/milestones/milestones.h"
#include "meta/prestige/prestige_popup.h"
#include "meta/prestige/prestige_ui.h"
#include "modes/endless/endless_gameplay.h"
#include "records/ids/endless_constants.h"
#include "records/ids/panel_ids.h"
#include "support/whole_game.h"

namespace {

using EndlessConstants::GetIndexByStage;

// A player who ends his run, and a program that may end as well.
class Prestige : public WholeGame {
 protected:
  Prestige() { Enter(); }

  void Enter() {
    game.Enter(SceneId::Endless);
    Run(0.4f);
  }
  void PlayTo(int completedStages) {
    Player().SetMaxEndlessIndex(GetIndexByStage(completedStages));  // No milestone to celebrate.
    Mode().StartGame();
    Mode().SetIndex(GetIndexByStage(completedStages));
    Mode().SaveCurrentProgress();
  }
  void AskForPrestige() {
    Press("Prestige");  // The tab,
    Press("Prestige");  // and the button on its page.
  }

  static EndlessGameplay& Mode() { return static_cast<EndlessGameplay&>(*GameplayPVE::Instance()); }

  // Without artifacts, which would add to the ideas.
  const SO_MilestoneStaticData milestones = ReadMilestones(ParseTable(
      R"([{"stage": 10, "type": "Gem", "count": 1}, {"stage": 40, "type": "Gem", "count": 1}])", "test.json"));
  const SO_MilestoneStaticData::Replacement replacement{milestones};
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
    const Vec2 confirm = robot::Reach("Battle/start_anew");
    app.input.ClickAt(confirm);
    app.input.ClickAt(confirm);
    Run(6);
    EXPECT_EQ(Player().Data().idea, before + c.ideas);
    EXPECT_EQ(Player().Data().careerStatsData.totalPrestigeCount, ++count);
    EXPECT_FALSE(PlayerDataController::EndlessProgressExist()) << "the deck is free again";
    EXPECT_TRUE(SceneTransitionController::IsAtScene(SceneId::Deck));
  }
}

TEST_F(Prestige, ADoubleClickOnAMilestoneDoesNotReachTheQuestionBelow) {
  PlayTo(39);
  AskForPrestige();
  Mode().SetIndex(GetIndexByStage(40));
  const Vec2 thanks = robot::Reach("Battle/thank_you");
  app.input.ClickAt(thanks);
  Run(0.12f);
  app.input.ClickAt(thanks);
  Run(1);
  EXPECT_TRUE(PlayerDataController::EndlessProgressExist());
}

TEST_F(Prestige, TheQuestionNamesRunCardsOnlyToWhoHasThem) {
  PlayTo(119);
  AskForPrestige();
  EXPECT_TRUE(Sees("Battle/prestige_means"));
  PlayTo(1000);
  Run(0.1f);
  EXPECT_TRUE(Sees("Battle/prestige_means_with_run_cards"));
  EXPECT_TRUE(Sees("+ 1,689"));
}

// Either the run is still there, or its ideas are.
TEST_F(Prestige, APowerCutNeitherLosesNorDoublesTheIdeas) {
  const int before = Player().Data().idea;
  std::vector<bool> paid;
  for (const int frames : {0, 1, 2, 3, 60}) {
    SCOPED_TRACE(frames);
    PlayTo(40);
    AskForPrestige();
    app.input.ClickAt(robot::Reach("Battle/start_anew"));
    for (int i = 0; i < frames; ++i) app.Step();
    game.RestartAfterPowerCut(SceneId::Endless);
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
  EXPECT_TRUE(Sees("13"));
  EXPECT_TRUE(Sees("+ 13"));
  Press("Battle/start_anew");
  PanelsController::Instance()->CloseCurrentPanel();
  Run(6);
  EXPECT_EQ(confirmed, 1);
  EXPECT_EQ(Player().Data().idea, before + 13);
  EXPECT_TRUE(SceneTransitionController::IsAtScene(SceneId::Deck)) << "although the page was closed meanwhile";
}

TEST_F(Prestige, TheBarLeadsFromMilestoneToMilestone) {
  Press("Prestige");
  const std::pair<int, const char*> cases[] = {
      {9, "Clear stage 10"}, {10, "Clear stage 40"}, {39, "Clear stage 40"}, {40, "Progress: Max"}};
  for (const auto& [cleared, text] : cases) {
    Player().SetMaxEndlessIndex(GetIndexByStage(cleared));
    EXPECT_TRUE(Sees(text)) << text;
  }
}

}  // namespace
