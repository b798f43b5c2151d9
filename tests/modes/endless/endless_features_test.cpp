// What the endless run offers to the features and lessons around it.

#include "board/card/card.h"
#include "board/sides/enemy_controller.h"
#include "board/sides/player_deck.h"
#include "engine/text/label.h"
#include "modes/endless/block_by_endless.h"
#include "modes/endless/endless_save.h"
#include "modes/endless/running_dawg.h"
#include "modes/hud/auto_ui.h"
#include "records/ids/card_ids.h"
#include "support/endless_run.h"

namespace {

using EndlessFeatures = EndlessRun;

// Keeps a number with the run, and notes when it gets it back.
class Keeper : public Component {
 public:
  Keeper(RunFeature feature, int number, std::vector<std::string>& log) : id(feature), kept(number), restored(log) {}

  void Start() override {
    static_cast<EndlessGameplay*>(GameplayPVE::Instance())
        ->KeepWithRun(id, {.save = [this] { return std::to_string(kept); },
                           .restore = [this](const std::string& json) { restored.push_back(json); }});
  }

 private:
  RunFeature id;
  int kept;
  std::vector<std::string>& restored;
};

TEST_F(EndlessFeatures, ThoseBuiltAfterTheModeGetTheirRecordsBackInAFixedOrder) {
  std::vector<std::string> restored;
  const auto enter = [&] {
    app.world.ReplaceScene(
        [&](Node& root) {
          BuildEndless(root);
          root.Add<Keeper>(RunFeature::BossBadges, 3, restored);
          root.Add<Keeper>(RunFeature::PokerCards, 1, restored);
          root.Add<Keeper>(RunFeature::ClockWarper, 2, restored);
        },
        {});
    Run(0.1f);
  };
  enter();
  Mode().StartGame();
  Mode().SaveCurrentProgress();
  enter();
  EXPECT_EQ(restored, (std::vector<std::string>{"1", "2", "3"}));
}

TEST_F(EndlessFeatures, AMovedRunGoesOnWithThatVeryWaveAndLeavesItsBossBehind) {
  const struct {
    const char* name;
    int from;
    float seconds;
    bool leavesBoss;
  } cases[] = {{"the boss is still to come", 21, 6, false},
               {"he is arriving", 24, 0.1f, false},
               {"he is fought", 24, 6, false},
               {"he has been left", 24, 6, true}};
  for (const auto& c : cases) {
    SCOPED_TRACE(c.name);
    Enter();
    EnemyController& enemy = *Mode().Parts().enemy;
    Mode().StartGameAtIndex(c.from);
    Run(c.seconds);
    if (c.leavesBoss) {
      ASSERT_TRUE(Mode().DoRepeatPreviousWave());
    }
    Mode().MoveToIndex(40);
    EXPECT_EQ(Mode().StageId(), 9);
    Run(8);
    EXPECT_EQ(Mode().Index(), 40);
    EXPECT_FALSE(Mode().IsBossWave());
    EXPECT_EQ(Mode().Escape(), BossEscape::Hidden);
    EXPECT_EQ(enemy.CurrentWave()->bossBadgeId, BossBadgeId::Undefined);
    EXPECT_EQ(enemy.currentWaveList.size(), 4u) << "the rest of the new stage";
    EXPECT_EQ(Mode().GetEnemyPlateController().GetOccupiedPlates().size(), enemy.CurrentWave()->enemies.size());
    ASSERT_TRUE(enemy.RemoveCurrentWave());
    Run(3);
    EXPECT_EQ(Mode().Index(), 41);
  }
}

TEST_F(EndlessFeatures, AutoPlayLaysALostBoardAnewFromAFullHand) {
  DrawLimit& draws = *Mode().Parts().drawLimit;
  const auto isAnyPlaced = [] { return !Hand().PlateController().IsEmpty(); };
  const auto loseAllAndDraw = [&](int cards) {
    Hand().ResetSpawner();
    draws.SetCurrentCount(0);
    Run(2);
    draws.SetCurrentCount(cards);
    Run(static_cast<float>(cards) + 2);
  };
  Mode().SetActionReady(false);
  Mode().StartGame();
  Run(3);
  ASSERT_FALSE(Hand().HandIsFull());
  for (const char* all : {"draw", "place_neutrals", "place_friends"}) Press("Battle/auto_" + std::string(all));
  Run(1.5f);
  EXPECT_TRUE(isAnyPlaced()) << "a run begins at once";

  loseAllAndDraw(3);
  EXPECT_FALSE(isAnyPlaced());
  Mode().autoUI->DoToggle(AutoUI::AutoType::Draw, false);
  Run(1.5f);
  EXPECT_TRUE(isAnyPlaced()) << "nobody draws any more, so there is nothing to wait for";

  Mode().autoUI->DoToggle(AutoUI::AutoType::Draw, true);
  loseAllAndDraw(Hand().MaxCardsInHand());
  EXPECT_TRUE(isAnyPlaced());

  loseAllAndDraw(3);
  Mode().SaveCurrentProgress();
  Enter();
  Run(3);
  EXPECT_EQ(Hand().CardsInHandCount(), 3);
  EXPECT_FALSE(isAnyPlaced()) << "after a break it goes on waiting";
}

TEST_F(EndlessFeatures, WhoLosesAgainAndAgainToOneWaveHearsWhatHelps) {
  const auto loseAfter = [&](float seconds) {
    Card* card = Hand().CreateCardToBoard({CardId::NeuPizzaBoy, 1, 0, 1.f}, 1, 1, 0);
    while (!card->IsReady()) app.Step();
    Run(seconds);
    card->KillThis(false);
    Run(1);
  };
  const struct {
    const char* name;
    int index;
    float fightSeconds, awaySeconds, secondFightSeconds;
    bool isTold;
  } cases[] = {{"he may still win", 200, 60, 0, 0, false},
               {"he stands no chance", 200, 200, 0, 0, true},
               {"he was only away", 200, 0, 200, 0, false},
               {"he fought before and after he was away", 200, 100, 10, 100, true},
               {"the run is too short for a prestige", 100, 200, 0, 0, false}};
  for (const auto& c : cases) {
    SCOPED_TRACE(c.name);
    ClearEndlessData();  // The last one has been saved meanwhile.
    Enter();
    Mode().SetActionReady(false);
    Mode().StartGameAtIndex(c.index);
    Run(3);
    Mode().Parts().drawLimit->IncreasePendingToFull();
    loseAfter(0);
    loseAfter(c.fightSeconds);
    Run(c.awaySeconds);
    loseAfter(c.secondFightSeconds);
    EXPECT_EQ(Sees("Battle/stuck"), c.isTold);
    ASSERT_TRUE(Mode().Parts().enemy->RemoveCurrentWave());
    Run(3);
    loseAfter(0);
    EXPECT_FALSE(Sees("Battle/stuck")) << "the wave is over";
  }
}

TEST_F(EndlessFeatures, WhoseBoardStaysEmptyWhileDrawsWaitHearsHowToFillIt) {
  DrawLimit& draws = *Mode().Parts().drawLimit;
  Run(30);
  EXPECT_FALSE(Sees("Battle/idle")) << "nothing has begun";
  Mode().SetActionReady(false);
  Mode().StartGame();
  Run(30);
  EXPECT_FALSE(Sees("Battle/idle")) << "he may be waiting for his next draw";
  draws.IncreasePendingToFull();
  Run(10);
  EXPECT_FALSE(Sees("Battle/idle")) << "he may be choosing a card";
  Run(15);
  EXPECT_TRUE(Sees("Battle/idle"));
  Hand().CreateCardToBoard({CardId::NeuPizzaBoy, 1, 0, 1.f}, 1, 1, 0);
  Run(0.1f);
  EXPECT_FALSE(Sees("Battle/idle"));
}

TEST_F(EndlessFeatures, ALessonCanHoldTheDogBackAndLetItIn) {
  int arrivals = 0;
  Mode().runningDawg->ReachComeOut.Add([&] { ++arrivals; });
  Mode().SetRunningDawgState(false);
  Run(2);
  EXPECT_EQ(arrivals, 0);
  Mode().SetRunningDawgState(true);
  Run(2);
  EXPECT_EQ(arrivals, 1);
}

TEST_F(EndlessFeatures, ALockNamesItsStageAndOpensWhenTheBestRunGetsThere) {
  Node& control = app.world.SceneRoot().AddChild();
  Node& blocker = control.AddChild();
  Label& label = blocker.Add<Label>();
  control.Add<BlockByEndless>(150, blocker, label);
  Run(0.1f);
  EXPECT_EQ(label.Text(), "Unlocks after\nStage 30");
  Player().SetMaxEndlessIndex(149);
  EXPECT_TRUE(blocker.IsShown());
  Player().SetMaxEndlessIndex(150);
  EXPECT_FALSE(blocker.IsShown());
}

}  // namespace
