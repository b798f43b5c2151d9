#include "meta/milestone_controller.h"

#include "data/player_data_controller.h"
#include "modes/gameplay_pve.h"
#include "records/endless_constants.h"

void MilestoneController::Start() {
  mode->IndexChanged.Add(Bind(*this, &MilestoneController::OnEnemyIndexChanged));
  OnEnemyIndexChanged(mode->Index());  // A saved run has come back already.
}

void MilestoneController::OnEnemyIndexChanged(int value) {
  PlayerDataController& player = *PlayerDataController::Instance();
  const int bestStage = EndlessConstants::StageIndex(player.Data().maxEndlessIndex);
  if (EndlessConstants::StageIndex(value) > bestStage) player.SetMaxEndlessIndex(value);
}
