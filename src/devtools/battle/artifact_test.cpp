/*
 * Raises the chosen artifact by one level at a time and shows the player's artifacts. The list is
 * filled once at the start and then follows the ArtifactModified event, so AddLevelToTarget does
 * not refresh it itself.
 */
#include "devtools/battle/artifact_test.h"

#include "engine/base/log.h"

namespace devtools {

void ArtifactTest::Start() {
  ArtifactController::Instance()->ArtifactModified.Add(Bind(*this, &ArtifactTest::RefreshCurrentList));
  RefreshCurrentList();
}

void ArtifactTest::AddLevelToTarget() {
  ArtifactController& artifacts = *ArtifactController::Instance();
  // AddArtifact is given the level to reach, not a step: from level 2 it is asked for 3.
  const int level = artifacts.GetArtifactLevel(targetArtifact) + 1;
  if (!artifacts.AddArtifact(targetArtifact, level))
    LogInfo(Format("{0} has no level {1}.", ToName(targetArtifact), level));
}

void ArtifactTest::RefreshCurrentList() {
  list = ArtifactController::Instance()->GetCurrentData();
  std::string lines;
  for (const ArtifactData& artifact : list) lines += Format("{0}: {1}\n", ToName(artifact.id), artifact.level);
  txtList->SetText(lines);
}

}  // namespace devtools
