#include "board/sides/player_deck.h"
#include "core/shell/world_environment.h"
#include "engine/base/table.h"
#include "meta/progress/milestone_controller.h"
#include "modes/endless/endless_gameplay.h"
#include "scenes/battle/brains_bar.h"
#include "scenes/board/battlefield.h"
#include "scenes/board/orders.h"
#include "scenes/board/slingshot.h"
#include "scenes/board/world_drift.h"
#include "scenes/endless/hud.h"
#include "scenes/progress/milestone_popup.h"
#include "scenes/scene_builders.h"

namespace {

// The world behind the board follows the run.
class EndlessWorld : public Component {
 public:
  EndlessWorld(EndlessGameplay& run, WorldEnvironment& behind) : mode(run), environment(behind) {
    run.LookChanged.Add(Bind(*this, &EndlessWorld::OnLookChanged));
  }
  void Start() override {
    const WorldLook& look = mode->Look();
    environment->SetEnvironmentDirect(look.picture, WorldDrift(look.drift), look.music);
  }

 private:
  void OnLookChanged() {
    const WorldLook& look = mode->Look();
    environment->SetEnvironment(look.picture, WorldDrift(look.drift), look.music);
  }

  Ref<EndlessGameplay> mode;
  Ref<WorldEnvironment> environment;
};

WorldEnvironment& AddWorld(Node& root) {
  Node& world = root.AddChild("world");
  world.size = {1280, 720};
  world.order = order::World;
  return world.Add<WorldEnvironment>();
}

EndlessSettings ReadRun(const TableRow& row) {
  return {.stagePerBoss = row.Int("stagePerBoss"),
          .stagePerWorld = row.Int("stagePerWorld"),
          .defaultStageId = row.Int("defaultStageId"),
          .defaultIndex = row.Int("defaultIndex"),
          .bossTimerMinIndex = row.Int("bossTimerMinIndex"),
          .bossIdeaDropChance = row.Int("bossIdeaDropChance"),
          .extraBrainsChance = row.Int("extraBrainsChance")};
}

GameplayPVE::Settings ReadScene(const TableRow& row) {
  return {.autoCardsAtFirst = row.Int("autoCardsAtFirst"), .baseBossDuration = row.Float("baseBossDuration")};
}

EnemyController::WaveSettings ReadWaves(const TableRow& row) {
  return {.spawnInterval = row.Float("spawnInterval"), .waveInterval = row.Float("waveInterval")};
}

}  // namespace

// The mode comes last: it wires up what stands already.
void BuildEndless(Node& root) {
  WorldEnvironment& environment = AddWorld(root);
  Node& counter = root.AddChild("brains counter");
  counter.position = BrainsCounterPlace;
  BulkCollector& collector = counter.Add<BulkCollector>();
  const Table table = ReadAsOneRow("modes/endless.json");
  const Battlefield battlefield =
      BuildBattlefield(root, {.waves = ReadWaves(table[0].Row("waves")), .brainsCollector = collector});
  const TapParts taps = BuildSlingshot(root, battlefield);

  auto& mode =
      root.AddChild("mode").Add<EndlessGameplay>(GameplayPVE::Board{.hand = battlefield.hand,
                                                                    .enemy = battlefield.enemy,
                                                                    .drawLimit = battlefield.drawLimit,
                                                                    .brains = battlefield.brains,
                                                                    .tap = taps.tap},
                                                 ReadScene(table[0].Row("scene")), ReadRun(table[0].Row("run")));
  root.Add<EndlessWorld>(mode, environment);
  BuildEndlessHud(root, mode, battlefield, taps);
  BuildMilestonePopup(root, root.Add<MilestoneController>(mode, Milestones()));
}
