/*
 * Plays the arena from setting up the two boards to the end of a fight. The first fixture signs
 * up, joins and works on the arena screen, with a backend whose calls a test can fail or hold back
 * by name. The second skips that screen: it hands two boards straight to the arena scene, waits
 * until the battle exists and then reads or kills the cards on either side. Battles run in game
 * time, so the tests step forward in short runs.
 */
#include <gmock/gmock.h>

#include "board/card/card.h"
#include "board/plates/plate_controller.h"
#include "cards/decks/deck_screen.h"
#include "core/shell/scene_transition_controller.h"
#include "engine/base/format.h"
#include "modes/arena/arena_battle.h"
#include "modes/arena/arena_ui.h"
#include "modes/arena/card_pick_controller.h"
#include "records/ids/card_ids.h"
#include "support/online_game.h"

namespace {

using namespace std::chrono_literals;
using testing::ElementsAre;

class Arena : public OnlineGame {
 protected:
  Arena() {
    SignUp();
    Press("Arena");
    Press("Arena/join");
  }

  ArenaUI& Screen() { return *app.world.SceneRoot().GetInChildren<ArenaUI>(); }
  static CardPickController& Picker() { return *CardPickController::Instance(); }
  // Presses at the widget's position, cut to whole units, because plates and slots have no text to
  // be found by. The half second afterwards gives the picker time to open or close.
  static void Click(const Component& widget) {
    const Vec2 middle = widget.node.WorldPosition();
    Press(Format("{0},{1}", static_cast<int>(middle.x), static_cast<int>(middle.y)));
    Run(0.5f);
  }
  // The plate comes first, since clicking it opens the picker. The slot counts on the page shown,
  // which matches the index in the card list only on the first page.
  static void Put(const ArenaUI::Plates& board, int plate, int slot) {
    Click(*board[plate]);
    Click(*Picker().cardPickItems[slot]);
  }
  // Opening the arena sends its requests again, so a changed answer or date takes effect.
  static void Reopen() {
    Press(Key::Escape);
    Press("Arena");
  }
};

TEST_F(Arena, TheDefenceIsKeptByTheBackendAndTheAttackInTheRecord) {
  // A copy, because it is compared with the boards after the game has been restarted.
  const std::vector<CardId> owned = Player().cardsList;
  Put(Screen().playerDefenseBoardDisplay, 4, 0);
  Press("Arena/save");
  EXPECT_FALSE(Screen().btnDefenseBoardSave->IsInteractable());
  // This card must be missing after the restart: only plate 4, saved before it, comes back, as the
  // pair 0 and 2.
  Put(Screen().playerDefenseBoardDisplay, 7, 1);  // Not saved.
  // Chooses the third attack board, which is why the card is looked up at index 2 below. The
  // attack needs no press on save.
  Screen().OnOffBoardPicked(2);
  Put(Screen().playerOffenseBoardDisplay, 3, 0);
  Press(Key::Escape);
  // The first Escape leaves the arena, and this one must reach the quit question.
  Press(Key::Escape);
  EXPECT_TRUE(Sees("Generic/g_quit_title")) << "the arena has left the back key's stack";

  game.RestartAfterPowerCut(SceneId::Deck);
  Press("Arena");
  EXPECT_THAT(Screen().ConvertCurrentBoard(), ElementsAre(DefenseBoardInstance{owned[0], 0, 2}));
  EXPECT_EQ(Player().Data().arenaOffenseBoard.at(2).at(3), owned[0]);

  // No month is longer than 31 days, so a new one has begun wherever the test starts.
  game.MoveClock(31 * 24h);
  Reopen();
  EXPECT_TRUE(Sees("Arena/join")) << "a new month is a new season";
}

TEST_F(Arena, ABoardTakesFiveDifferentCards) {
  const ArenaUI::Plates& board = Screen().playerOffenseBoardDisplay;
  for (int plate = 0; plate < 4; ++plate) Put(board, plate, plate);
  // Card 0 stands on plate 0 already, so the picker refuses it and stays open for plate 4. The
  // next click gives that plate the fifth card.
  Put(board, 4, 0);
  EXPECT_TRUE(Sees("Arena/pick_title")) << "that one stands there already";
  Click(*Picker().cardPickItems[4]);
  // With five cards on the board, an empty plate no longer opens the picker, while an occupied one
  // still does, so that it can be emptied.
  Click(*board[5]);
  EXPECT_FALSE(Sees("Arena/pick_title"));
  Click(*board[0]);
  Press("Arena/empty_plate");
  EXPECT_EQ(Screen().OffenseBoardUniqueCount(), 4);
}

TEST_F(Arena, ThePickerEndsWithTheLastCard) {
  // One full page and three cards more: on the second page slots 0 to 2 are filled and slot 3 is
  // the first empty one.
  Player().cardsList.resize(Picker().cardPickItems.size() + 3);
  const ArenaUI::Plates& board = Screen().playerOffenseBoardDisplay;
  Click(*board[0]);
  EXPECT_FALSE(Sees("Arena/empty_plate")) << "nobody stands there";
  EXPECT_FALSE(Picker().pageArrows.left->node.IsShown());
  Press("arrow-right");
  EXPECT_FALSE(Picker().pageArrows.right->node.IsShown());
  Click(*Picker().cardPickItems[3]);
  EXPECT_EQ(Screen().OffenseBoardUniqueCount(), 0) << "an empty slot picks nothing";
  // Slot 3 holds a card only on the first page, so this also shows that the picker does not reopen
  // on the page it was left on.
  Put(board, 0, 3);
  EXPECT_EQ(Player().Data().arenaOffenseBoard[0][0], Player().cardsList[3]) << "it opens on its first page";
}

TEST_F(Arena, EachFailedStepIsTold) {
  Put(Screen().playerDefenseBoardDisplay, 0, 0);
  using Case = std::pair<const char*, const char*>;
  // Saving makes two calls, and each has its own message. After the first failure the save button
  // must still work, as the second round presses it without changing the board.
  for (const auto& [function, message] :
       {Case{"player-updateCardUpgradePoint", "Update CUP Error. Try again later."},
        Case{"arena-updateCurrentDefenseBoard", "Update CDB Error. Try again later."}}) {
    wire->instead = {{function, Faulted}};
    Press("Arena/save");
    ExpectMessage(message);
  }
  for (const auto& [function, message] :
       {Case{"arena-getAvailable", "Check Arena Error. Try again later."},
        Case{"arena-isWithinCurrentSeason", "Check Season Error. Try again later."},
        Case{"arena-getCurrentSeasonRating", "Check Rating Error. Try again later."},
        Case{"arena-getDefenseBoard", "Arena/defence_failed"},
        Case{"arena-getPlayersInRange", "Get Players Range Error. Try again later."}}) {
    // Replaces the whole list, so just one call fails in each round and the message can be traced
    // to it.
    wire->instead = {{function, Cancelled}};
    Reopen();
    ExpectMessage(message);
    EXPECT_FALSE(Sees("Arena/fight"));
  }
}

TEST_F(Arena, ASaveThatOutlastsItsSceneLeavesNoBlocker) {
  Put(Screen().playerDefenseBoardDisplay, 0, 0);
  // The first call of the save is held back until the arena is gone. Its late answer must still
  // remove the blocker, or Start could not be pressed on the title screen.
  wire->slow = "player-updateCardUpgradePoint";
  Press("Arena/save");
  game.Enter(SceneId::Title);
  wire->Release();
  Press("Start");
}

TEST_F(Arena, AFightWithARivalEndsInTheArenaAgain) {
  Press("Fight #1");
  // With no card on the attack board the fight is refused with a message.
  ExpectMessage("Arena/empty_board");
  Put(Screen().playerOffenseBoardDisplay, 3, 0);
  const int gems = Player().Data().gem;
  Press("Fight #1");
  robot::WaitFor("Arena/versus");
  // The long limit leaves room for the whole battle, after which the arena must be open again with
  // the attack board kept and no gems spent.
  robot::WaitFor("Arena/fight", 75);
  EXPECT_EQ(Screen().OffenseBoardUniqueCount(), 1);
  EXPECT_EQ(Player().Data().gem, gems);
}

class ArenaFight : public OnlineGame {
 protected:
  static ArenaBattleData Alone(CardId card, int level = 1) {
    return {.name = "somebody", .defenseBoard = {{card, 2, 1}}, .levelData = {{card, level}}};
  }
  // The first board is the player's. The loop ends as soon as any gameplay exists, so an earlier
  // battle must be gone before the next call, or that one would be returned.
  static ArenaBattle& Enter(ArenaBattleData player, ArenaBattleData other) {
    GoToArena(std::make_shared<ArenaBattleInstance>(ArenaBattleInstance{player, other}));
    while (!GameplayPVE::Instance()) Run(0.05f);
    Run(0.05f);
    return static_cast<ArenaBattle&>(*GameplayPVE::Instance());
  }
  static Card& Only(PlateController& side) { return *side.GetOccupiedPlates().at(0)->Target(); }
  static void RunUntilStarted(ArenaBattle& battle) {
    while (!battle.IsStarted()) Run(0.05f);
  }
};

TEST_F(ArenaFight, BothSidesFightAtTheirLevelsAndWithNothingElse) {
  // The level in the record is 4, but a side must use the levels from its own battle data. In the
  // second round the other side has level 1, and the two would be equal if it took the record's.
  Player().SetCardUpgradeLevel(CardId::EggyPtah, 4);
  const auto strength = [](Card& card) {
    return (card.Stats().health.MaxValue() * card.Stats().Attack().MaxValue()).ToShortString();
  };
  for (const int level : {4, 1}) {
    ArenaBattle& battle = Enter(Alone(CardId::EggyPtah, 4), Alone(CardId::EggyPtah, level));
    RunUntilStarted(battle);
    EXPECT_EQ(strength(Only(battle.GetPlayerPlateController())) == strength(Only(battle.GetEnemyPlateController())),
              level == 4);
    game.Enter(SceneId::Deck);
  }
}

TEST_F(ArenaFight, AurasWorkOnBothSides) {
  const ArenaBattleData board{.name = "somebody",
                              .defenseBoard = {{CardId::FrdChef, 1, 1}, {CardId::NeuPizzaBoy, 2, 1}},
                              .levelData = {{CardId::FrdChef, 1}, {CardId::NeuPizzaBoy, 1}}};
  ArenaBattle& battle = Enter(board, board);
  RunUntilStarted(battle);
  for (PlateController* side : {&battle.GetPlayerPlateController(), &battle.GetEnemyPlateController()}) {
    const NumberValueMag& attack = side->GetPlate(2, 1)->Target()->Stats().Attack();
    // Both boards are the same, so each side's second card must gain from the aura. A maximum
    // above the base value shows that a bonus is at work.
    EXPECT_GT(attack.MaxValue(), attack.Value());
  }
}

TEST_F(ArenaFight, TheLastCardOfASideEndsItUnlessItsDeathWasForced) {
  ArenaBattle& battle = Enter(Alone(CardId::FrdChef), Alone(CardId::FrdChef));
  RunUntilStarted(battle);
  // A forced death does not end the battle, although it leaves the player without a card. The
  // unforced one on the other side does, and counts as a win.
  Only(battle.GetPlayerPlateController()).KillThis(true);
  EXPECT_FALSE(battle.HasEnded());
  Only(battle.GetEnemyPlateController()).KillThis(false);
  EXPECT_TRUE(battle.HasEnded());
  EXPECT_TRUE(Sees("Arena/won"));
  Run(2.5f);
  EXPECT_TRUE(SceneTransitionController::IsAtScene(SceneId::Deck));
  // The message outlives the change of scene: it still shows in the deck after 2.5 seconds and is
  // gone two seconds later.
  EXPECT_TRUE(Sees("Arena/won")) << "a second is too short to feel it";
  Run(2);
  EXPECT_FALSE(Sees("Arena/won"));
}

TEST_F(ArenaFight, WhenTimeIsUpThePlayersCardsLeave) {
  // The other side is empty, so nobody can fall and only the clock can end this battle.
  ArenaBattle& battle = Enter(Alone(CardId::FrdChef), {});
  RunUntilStarted(battle);
  Run(battle.CurrentBossDuration() - 0.5f);
  EXPECT_FALSE(battle.HasEnded());
  // Together the two runs reach 0.2 seconds past the limit. The player's plates are cleared and
  // neither win nor loss is announced.
  Run(0.7f);
  EXPECT_TRUE(battle.HasEnded());
  EXPECT_TRUE(battle.GetPlayerPlateController().IsEmpty());
  EXPECT_TRUE(Sees("Time's up!"));
  EXPECT_FALSE(Sees("Arena/won") || Sees("Arena/lost"));
}

TEST_F(ArenaFight, SurrenderStopsThePlacing) {
  ArenaBattle& battle = Enter(Alone(CardId::FrdChef), Alone(CardId::FrdChef));
  // Surrender comes before the other side's card is placed. Its plates must stay empty in the time
  // when the card would have come.
  Run(0.4f);
  battle.Surrender();
  Run(0.9f);
  EXPECT_TRUE(battle.GetEnemyPlateController().IsEmpty());
  Run(4);
  EXPECT_TRUE(SceneTransitionController::IsAtScene(SceneId::Deck));
}

TEST_F(ArenaFight, ClosingTheWindowAsksNothingAsNothingIsLost) {
  Enter(Alone(CardId::FrdChef), Alone(CardId::FrdChef));
  app.CloseWindow();
  EXPECT_TRUE(app.IsQuitting());
}

}  // namespace
