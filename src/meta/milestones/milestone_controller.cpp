#include "meta/milestones/milestone_controller.h"

#include "data/player.h"
#include "modes/battle/gameplay_pve.h"
#include "records/ids/endless_constants.h"

MilestoneController::MilestoneController(GameplayPVE& run, const SO_MilestoneStaticData& table)
    : mode(run), rewards(table) {}

void MilestoneController::Start() { mode->IndexChanged.Add(Bind(*this, &MilestoneController::OnEnemyIndexChanged)); }

void MilestoneController::DoCheck(int value) {
  PlayerDataController& player = Player();
  const int oldStage = EndlessConstants::StageIndex(player.Data().maxEndlessIndex);
  const int newStage = EndlessConstants::StageIndex(value);
  if (newStage <= oldStage) return;
  player.SetMaxEndlessIndex(value);
  for (const MilestoneRewardData& milestone : rewards) {
    if (milestone.stage <= oldStage || milestone.stage > newStage) continue;
    milestone.Resolve();
    MilestoneReached.Raise(milestone);
  }
}
