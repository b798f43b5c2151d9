/*
 * Lays the panels over a running endless game. Where a panel needs the game, RunOf fetches it from
 * the scene and its parts go to a test component on the desk's node; the buttons then call that
 * component. The game has to be in the scene before those functions run. Two small components set
 * the stage for the enemy panel: one makes a card that belongs to no plate, the other takes away
 * what the run shows at its start.
 */
#include "artifacts/artifact_factory.h"
#include "board/card/card.h"
#include "board/card/card_animation.h"
#include "board/card/card_maker.h"
#include "board/sides/auto_play.h"
#include "board/sides/enemy_controller.h"
#include "board/sides/hand_controller.h"
#include "core/animated/incrementing_text.h"
#include "devtools/battle/artifact_test.h"
#include "devtools/battle/camera_shake_test.h"
#include "devtools/battle/endless_test.h"
#include "devtools/battle/enemy_ai_test.h"
#include "devtools/battle/player_test.h"
#include "devtools/battle/tap_test.h"
#include "devtools/layout/desk.h"
#include "devtools/layout/panels.h"
#include "engine/base/log.h"
#include "engine/input/pointer.h"
#include "modes/endless/endless_gameplay.h"
#include "modes/hud/auto_ui.h"
#include "records/ids/card_ids.h"
#include "scenes/board/card_prefab.h"

namespace devtools {

namespace {

constexpr float SlowestSpeed = 0.25f, FastestSpeed = 4;
constexpr Rect EnemyBlanket{660, 190, 400, 350};

// Dereferenced at once, so it is only for panels over a scene that holds an EndlessGameplay.
EndlessGameplay& RunOf(const Desk& desk) { return *desk.scene.GetInChildren<EndlessGameplay>(); }

// The switches of the game's own box follow.
auto ShownInAutoPlay(const Desk& desk, Callback<> flip) {
  // Takes any arguments and drops them, so one wrapper serves a button, which passes none, and a
  // switch, which passes its new state. The flip comes first, because the refresh is to show the
  // state after it.
  return [flip, &run = RunOf(desk)](auto...) {
    flip();
    run.autoUI->Refresh();
  };
}

// Makes the card of its node somebody who is on no plate and takes no part in the battle.
class LooseCard : public Component {
 public:
  // Needs the Card on the node already, so add it after the prefab is built.
  explicit LooseCard(EnemyController& side) { node.Get<Card>()->sourceController = &side; }

  void Start() override {
    Card& card = *node.Get<Card>();
    CardMaker::InitCard(card, CardId::NeuPizzaBoy);
    card.InitStats(std::make_shared<CardGameStats>(CardGameStats::Dummy()));
    card.InitNew();
    card.Animation().Drawn({1170, 370});
  }
};

// A new run shows it as it starts, and it would stand among the enemies.
class WithoutStartDog : public Component {
 public:
  explicit WithoutStartDog(EndlessGameplay& mode) : run(mode) {}

  // Acts on the first update and then removes its whole node, so it needs a node of its own. On
  // the desk's node it would take the panel with it.
  void Update(float) override {
    run->SetRunningDawgState(false);
    node.Destroy();
  }

 private:
  Ref<EndlessGameplay> run;
};

}  // namespace

void AddTapPanel(Desk& desk) {
  auto& panel = desk.node.Add<TapTest>(*RunOf(desk).Parts().autoTap);
  desk.Switch("Auto tap", false, ShownInAutoPlay(desk, Bind(panel, &TapTest::ToggleAutoTap)));
}

void AddEndlessPanel(Desk& desk) {
  auto& panel = desk.node.Add<EndlessTest>();
  panel.endless = RunOf(desk);
  panel.plateController = RunOf(desk).GetEnemyPlateController();
  desk.Button("Start the run", Bind(panel, &EndlessTest::StartGame));
  desk.Button("Hit the front for 100", Bind(panel, &EndlessTest::AttackMostFront));
  desk.Switch("Cards act", true, [&panel](bool isOn) { panel.SetActionReady(isOn ? 1 : 0); });
  // The slider works in shares from 0 to 1. Normal speed starts it at (1 - 0.25) / (4 - 0.25) =
  // 0.2, and std::lerp turns that back into 0.25 + 0.2 * 3.75 = 1.
  desk.Slider("Speed, from 0.25 to 4", (1 - SlowestSpeed) / (FastestSpeed - SlowestSpeed),
              [&panel](float share) { panel.SetGameplaySpeed(std::lerp(SlowestSpeed, FastestSpeed, share)); });
  desk.Button("Add badge", ToInt(BossBadgeId::Skorly), Bind(panel, &EndlessTest::AddBossBadge));
  desk.Button("Log the formulas", Bind(panel, &EndlessTest::GetCurrentStageFormulaResult));
  desk.Button("Random number", Bind(panel, &EndlessTest::SetTextRandom));
  panel.incText = desk.Counter();
}

void AddEnemyPanel(Desk& desk) {
  auto& panel = desk.node.Add<EnemyAITest>();
  panel.enemyController = RunOf(desk).Parts().enemy;
  panel.plateController = RunOf(desk).GetEnemyPlateController();
  desk.node.AddChild().Add<WithoutStartDog>(RunOf(desk));
  desk.Button("Spawn an enemy", Bind(panel, &EnemyAITest::DeckSpawn));
  // The same method is called with and without an id, so lambdas pick the form; a pointer to the
  // method could not leave the argument out.
  desk.Button("Spawn a dummy", [&panel] { panel.DeckSpawnDummy(); });
  desk.Button("Dummy of card", ToInt(CardId::EggyShap), [&panel](int id) { panel.DeckSpawnDummy(id); });
  desk.Button("Spawn a wave", Bind(panel, &EnemyAITest::SpawnWave));
  desk.Button("Wave of boss", ToInt(CardId::MsiaBoss), Bind(panel, &EnemyAITest::SpawnBossWave));

  desk.Note("Click the red blanket to send the loose card there.", 2);
  Node& card = desk.node.Build("loose card", CardPrefab(true));
  // Uses enemyController, so that field has to be set before this.
  card.Add<LooseCard>(*panel.enemyController);
  panel.target = card.Get<CardAnimation>();
  Node& blanket = desk.node.AddChild("red blanket");
  blanket.SetBox(EnemyBlanket);
  blanket.Add<PointerArea>().Clicked.Add([&panel](const PointerEvent& click) { panel.SpawnHere(click.place); });
}

void AddPlayerPanel(Desk& desk) {
  auto& panel = desk.node.Add<PlayerTest>();
  panel.endless = RunOf(desk);
  panel.hand = RunOf(desk).Parts().hand;
  panel.autoDeployer = desk.scene.GetInChildren<AutoDeploy>();
  panel.autoDrawer = desk.scene.GetInChildren<AutoDraw>();
  panel.boardData = {.cardsInHand = {CardId::FrdChef, CardId::NeuPizzaBoy},
                     .plateData = {{.cardId = CardId::FrdFisherman, .rowId = 1, .colId = 1},
                                   {.cardId = CardId::NeuPizzaBoy, .rowId = 2, .colId = 2, .healthPercent = 0.5f}}};
  panel.endlessData.index = 10;
  panel.endlessData.level = 12;
  panel.endlessData.expPercent = 0.5f;
  desk.Button("Load a sample run", Bind(panel, &PlayerTest::PushBoardToHand));
  desk.Button("Draw a card", Bind(panel, &PlayerTest::DrawFromDeck));
  desk.Button("Play any card", Bind(panel, &PlayerTest::DeployRandomly));
  desk.Button("Flip auto deploy", ShownInAutoPlay(desk, Bind(panel, &PlayerTest::ToggleAutoDeploy)));
  desk.Switch("Auto draw", false, ShownInAutoPlay(desk, Bind(panel, &PlayerTest::ToggleAutoDraw)));
  desk.Button("Log the record", Bind(panel, &PlayerTest::DamageThis));
  desk.Button("Roll a percentage", Bind(panel, &PlayerTest::TestRNGsus));
  desk.Button("Gift an artifact", Bind(panel, &PlayerTest::TestGiftArtifact));
  desk.Button("Gift cards", Bind(panel, &PlayerTest::TestGiftCard));
  desk.Button("Gift gems", Bind(panel, &PlayerTest::TestGiftGem));
  desk.Button("Gift ideas", Bind(panel, &PlayerTest::TestGiftIdea));
}

void AddCameraPanel(Desk& desk) {
  auto& panel = desk.node.Add<CameraShakeTest>();
  desk.Button("Shake", Bind(panel, &CameraShakeTest::ShakeIt));
  desk.Button("Big shake", Bind(panel, &CameraShakeTest::BigShakeIt));
}

void AddArtifactPanel(Desk& desk) {
  auto& panel = desk.node.Add<ArtifactTest>();
  desk.Button("Add a level to", ToInt(ArtifactId::AddTapDamage), [&panel](int id) {
    // Any number can be typed, and the cast accepts it, so the list of keys decides whether the id
    // is real before a level is added.
    panel.targetArtifact = static_cast<ArtifactId>(id);
    if (std::ranges::count(ArtifactFactory::Instance().ArtifactKeyList(), panel.targetArtifact) == 0)
      return LogInfo(Format("There is no artifact {0}.", id));
    panel.AddLevelToTarget();
  });
  desk.Button("Refresh the list", Bind(panel, &ArtifactTest::RefreshCurrentList));
  // Starts 8 below the column. The head row and two buttons need 3 * 41 + 24 = 147, less than the
  // least height of 208, so the column ends at 8 + 208 = 216. One more row fits; a second would
  // make it 5 * 41 + 24 = 229 high and run into this box.
  panel.txtList = desk.Output("Owned, with levels", {8, 224, 340, 404});
}

}  // namespace devtools
