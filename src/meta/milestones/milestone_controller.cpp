#include "meta/milestones/milestone_controller.h"

#include "artifacts/artifact_composer.h"
#include "data/player.h"
#include "modes/battle/gameplay_pve.h"
#include "records/ids/endless_constants.h"

MilestoneController::MilestoneController(GameplayPVE& run) : mode(run) {}

void MilestoneController::Start() {
  GiveWhatWasMissed();
  mode->IndexChanged.Add(Bind(*this, &MilestoneController::OnEnemyIndexChanged));
}

// A row may have moved to a stage that the player had passed. Some artifacts come from nowhere else.
void MilestoneController::GiveWhatWasMissed() {
  const int best = EndlessConstants::StageIndex(Player().Data().maxEndlessIndex);
  for (const MilestoneRewardData& milestone : Milestones()) {
    const ArtifactId artifact = milestone.reward.artifact;
    const bool isMissing =
        ArtifactComposer::IsMilestoneArtifact(artifact) && !Player().Data().artifactsDict.Has(artifact);
    if (milestone.stage <= best && isMissing) Give(milestone);
  }
}

void MilestoneController::DoCheck(int value) {
  PlayerDataController& player = Player();
  const int oldStage = EndlessConstants::StageIndex(player.Data().maxEndlessIndex);
  const int newStage = EndlessConstants::StageIndex(value);
  if (newStage <= oldStage) return;
  player.SetMaxEndlessIndex(value);
  for (const MilestoneRewardData& milestone : Milestones()) {
    if (milestone.stage > oldStage && milestone.stage <= newStage && !milestone.IsOwned()) Give(milestone);
  }
}

void MilestoneController::Give(const MilestoneRewardData& milestone) {
  milestone.Resolve();
  MilestoneReached.Raise(milestone);
}
