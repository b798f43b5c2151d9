#include "scenes/battle/battle_scene.h"

#include "board/drops/card_drop_controller.h"
#include "board/inspection/card_info_panel.h"
#include "board/sides/player_deck.h"
#include "core/animated/canvas_group_mator.h"
#include "core/shell/scene_transition_controller.h"
#include "core/shell/world_environment.h"
#include "data/player.h"
#include "engine/tables/table.h"
#include "modes/hud/battle_sheet.h"
#include "modes/hud/boss_timer_ui.h"
#include "modes/hud/brains_ui.h"
#include "modes/hud/level_info.h"
#include "modes/hud/progression_controller.h"
#include "records/ids/card_ids.h"
#include "scenes/battle/auto_panel.h"
#include "scenes/battle/boss_entrance.h"
#include "scenes/battle/boss_timer.h"
#include "scenes/battle/brains_bar.h"
#include "scenes/battle/drops.h"
#include "scenes/battle/level_panel.h"
#include "scenes/battle/wave_bar.h"
#include "scenes/board/deck_ring.h"
#include "scenes/board/orders.h"
#include "scenes/board/world_drift.h"
#include "scenes/details/card_popout.h"
#include "scenes/parts/parts.h"
#include "scenes/play_scene.h"
#include "scenes/shell/leave_question.h"
#include "scenes/shell/settings.h"
#include "scenes/tutorial/lesson_overlay.h"

namespace {

using enum CanvasGroupMator::TransitionType;

WorldEnvironment& AddWorld(Node& root) {
  Node& world = root.AddChild("world");
  world.size = CanvasSize;
  world.order = order::World;
  return world.Add<WorldEnvironment>();
}

void BindWorld(WorldEnvironment& environment, GameplayPVE& mode) {
  mode.LookChanged.Add([&environment](const WorldLook& look, LookChange change) {
    if (change == LookChange::Direct) {
      environment.SetEnvironmentDirect(look.picture, WorldDrift(look.drift), look.music);
    } else {
      environment.SetEnvironment(look.picture, WorldDrift(look.drift), look.music);
    }
  });
}

void AddCorner(Node& root, GameplayPVE& mode, const BattleFields& fields) {
  Node& corner = root.AddChild("corner");
  corner.order = order::Screen;
  const Callback<> leave = Bind(mode, &GameplayPVE::LeaveBattle);
  const Callback<> ask = Bind(mode, &GameplayPVE::ShowBackToHome);
  mode.lossByLeaving = [isSaved = fields.isSaved, question = fields.leaveQuestion.text]() -> std::string {
    if (!isSaved) return question;
    return isSaved() ? "" : "Battle/unsaved_run_question";
  };
  if (!fields.isOnlyWatched) {
    const Callback<> goHome = [leave, ask, &mode] { (mode.lossByLeaving().empty() ? leave : ask)(); };
    mode.refHomeButton = parts::IconButton(corner, {.at = {16, 12}, .icon = "scenery/house", .onClick = goHome}).node;
  }
  const Vec2 gearPlace{fields.isOnlyWatched ? 16.f : 72.f, 12};
  parts::IconButton(
      corner, {.at = gearPlace, .icon = "icon/ui/gear", .onClick = Bind(AddSettings(root), &StandardUI::OnOpened)});
  mode.suiBackToHome = AddLeaveQuestion(
      root, {.asker = CardId::MsiaTehTariker,
             .title = "Battle/go_home_title",
             .question = [&mode, question = fields.leaveQuestion.text] { return mode.LeaveQuestion(question); },
             .leave = "Battle/go_home",
             .onLeave = leave});
}

// The cover is gone before anybody can have read its hint. So the hint stays, where badges tell about themselves, too:
// in the corner of the blanket that has no plate. Lessons have enough to say.
class CoverHint : public Component {
 public:
  CoverHint(Label& text, CanvasGroupMator& f) : label(text), fade(f) {}

  void Start() override {
    constexpr float ReadingSeconds = 12;  // A badge may speak first, and covers it for five of them.
    const SceneTransitionController& transitions = *SceneTransitionController::Instance();
    if (!transitions.IsSwitching() || !Player().IsShownLock(TutorialShownLockId::CoreDone)) return node.Hide();
    label->SetText(transitions.txtHint->Text());
    fade->SetStateDirect(EnterGeneric);
    InvokeAfter(ReadingSeconds, [this] { fade->SetState(ExitGeneric); });
  }

 private:
  Ref<Label> label;
  Ref<CanvasGroupMator> fade;
};

void AddCoverHint(Node& root) {
  Node& holder = root.AddChild("hint");
  holder.order = order::Screen;
  holder.takesPointer = false;
  Node& paper = parts::Paper(holder, {.at = {218, 440}, .size = {258, 98}});
  const TextStyle style = parts::Paragraph(16, tint::Ink, Align::Left, parts::Dense);
  Label& text = parts::CentredText(paper, {.at = {14, 7}, .size = {232, 80}, .style = style});
  paper.Add<CoverHint>(text, paper.Add<CanvasGroupMator>(CanvasGroupMator::Settings{.offsetExit = {-24, 0}}));
}

GameplayPVE::Settings ReadScene(const TableRow& row) {
  const auto cap = [&row](std::string_view field) { return row.Int(field, {.least = 1}, GameplayPVE::NoLevelCap); };
  constexpr int MostAtFirst = 7;  // The first lesson places them all, and then needs a plate for a friend.
  return {.autoCardsAtFirst = row.Int("autoCardsAtFirst", {.least = 0, .most = MostAtFirst}),
          .artifactsLevelCap = cap("artifactsLevelCap"),
          .tapUpgradeLevelCap = cap("tapUpgradeLevelCap"),
          .baseBossDuration =
              row.Float("baseBossDuration", {.least = 1, .most = 3600}, GameplayPVE::Settings{}.baseBossDuration),
          .disableCardUpgrade = row.Bool("disableCardUpgrade", false)};
}

EnemyController::WaveSettings ReadWaves(const TableRow& row) {
  return {.spawnInterval = row.Float("spawnInterval", {.least = 0, .most = 60}),
          .waveInterval = row.Float("waveInterval", {.least = 0, .most = 60})};
}

}  // namespace

BattleFields ReadBattleFields(const TableRow& row) {
  return {.scene = ReadScene(row.Row("scene")), .waves = ReadWaves(row.Row("waves"))};
}

BattleGround BuildBattleGround(Node& root, const BattleFields& fields) {
  AddPlaySceneServices(root);
  WorldEnvironment& environment = AddWorld(root);
  Node& counter = root.AddChild("brains counter");
  counter.position = BrainsCounterPlace;
  const Battlefield battlefield =
      BuildBattlefield(root, {.waves = fields.waves, .brainsCollector = counter.Add<BulkCollector>()});
  const TapParts taps = BuildSlingshot(root, battlefield);
  auto& sheets = root.AddChild("sheet room").Add<SheetRoom>(battlefield.field);
  for (Node* below : {&battlefield.hand.node, &battlefield.deck.node, &taps.slingshot}) sheets.AddSinking(*below);
  return {root, environment, battlefield, taps, sheets};
}

GameplayPVE::Board BoardOf(const BattleGround& ground) {
  return {.hand = ground.battlefield.hand,
          .enemy = ground.battlefield.enemy,
          .drawLimit = ground.battlefield.drawLimit,
          .brains = ground.battlefield.brains,
          .tap = ground.taps.tap,
          .autoTap = ground.taps.autoTap};
}

void AddBattleScreen(const BattleGround& ground, GameplayPVE& mode, const BattleFields& fields) {
  Node& root = ground.root;
  const Battlefield& battlefield = ground.battlefield;
  BindWorld(ground.environment, mode);
  if (fields.isOnlyWatched) {
    ground.taps.slingshot.Hide();
    battlefield.deck.deckRoot->Hide();
  } else {
    parts::Cloth(root).order = order::Cloth;
  }
  mode.refBattlefield = battlefield.field;
  AddCorner(root, mode, fields);
  if (fields.hasStages) AddCoverHint(root);  // Most hints are about a run.
  mode.progressionController = BuildWaveBar(root, fields.hasStages);
  mode.bossTimerUI = BuildBossTimer(root);
  BuildBossEntrance(battlefield.field, battlefield.enemy);
  mode.autoUI = BuildAutoPanel(root, battlefield.hand, ground.taps.autoTap, fields.hasStages);
  ground.sheets.OccupiedChanged.Add(Bind(*mode.autoUI, &AutoUI::OnPanelsStateChanged));
  BuildDeckRing(battlefield);
  mode.cardDropController = BuildDrops(root);
  CardInfoPanel& details = *AddCardPopout(root).infoPanel;
  if (fields.scene.disableCardUpgrade) details.upgrades = CardSkillTexts::Upgrades::Ignored;
  mode.levelInfo = BuildLevelPanel(root, ground.sheets, mode);
  mode.brainsUI = BuildBrainsBar(root, mode, Bind(*mode.levelInfo, &LevelInfo::OpenThis));
  AddTutorial(root);
}
