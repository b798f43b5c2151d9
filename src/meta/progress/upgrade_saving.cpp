/*
 * Ties the saving of artifact and research levels to the events that report their changes.
 */
#include "meta/progress/upgrade_saving.h"

#include "artifacts/artifact_controller.h"
#include "core/shell/app_debug.h"
#include "data/player.h"
#include "research/tap_challenge_upgrade_controller.h"

void SaveUpgradeLevelsWhenModified() {
  // Both controllers should exist by now. One that is missing gets a warning and its saving is not
  // bound here, but the other is still handled.
  PlayerDataController& player = Player();
  if (auto* artifacts = ArtifactController::Instance()) {
    artifacts->ArtifactModified.Add(Bind(player, &PlayerDataController::SaveArtifactsDict));
  } else {
    AppDebug::LogWarning("Artifact Controller instance does not exist.");
  }
  if (auto* research = TapChallengeUpgradeController::Instance()) {
    research->UpgradeModified.Add(Bind(player, &PlayerDataController::SaveTcusDict));
  } else {
    AppDebug::LogWarning("Tap Challenge Upgrade Controller instance does not exist.");
  }
}
