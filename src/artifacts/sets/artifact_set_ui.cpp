#include "artifacts/sets/artifact_set_ui.h"

#include "artifacts/artifact_controller.h"

void ArtifactSetUI::Init() {
  if (artifactSetController) return;
  artifactSetController = ArtifactController::Instance()->node.Get<ArtifactSetController>();
  if (artifactSetController) setDataList = artifactSetController->setDataList;
}

void ArtifactSetUI::ShowSets() {
  Init();
  if (artifactSetController) CreateList();
}
