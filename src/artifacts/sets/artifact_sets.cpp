#include "artifacts/sets/artifact_sets.h"

#include <algorithm>
#include <stdexcept>

#include "artifacts/artifact_controller.h"
#include "engine/base/format.h"
#include "engine/base/table.h"
#include "modes/battle/gameplay_pve.h"

SO_ArtifactSetStaticData SO_ArtifactSetStaticData::Read(const Table& table) {
  SO_ArtifactSetStaticData sets;
  for (const TableRow& row : table) {
    const auto id = row.Enum<ArtifactSetId>("setId");
    if (std::ranges::count(sets.data, id, &ArtifactSetData::setId) > 0) {
      row.Complain("setId", "stands in two rows");
      continue;
    }
    sets.data.push_back({id, row.Enums<ArtifactId>("artifactsInvolved"), row.Numbers("values")});
  }
  return sets;
}

void ArtifactSetRuntime::Apply() {
  gameplayPve = GameplayPVE::Instance();
  if (gameplayPve) ApplyThis();
}

std::string ArtifactSetRuntime::GetDesc(const std::string& format) const {
  return values.empty() ? format : Format(format, values.front());
}

std::unique_ptr<ArtifactSetRuntime> ArtifactSetConstants::EnumToClass(ArtifactSetId id) {
  throw std::logic_error("The artifact set " + ToName(id) + " is not implemented");
}

void ArtifactSetController::Awake() {
  ArtifactController& artifacts = *node.Get<ArtifactController>();
  artifacts.ArtifactsApplied.Add(Bind(*this, &ArtifactSetController::OnControllerActivated));
  artifacts.ArtifactModified.Add(Bind(*this, &ArtifactSetController::OnArtifactModified));
  setDataList = SO_ArtifactSetStaticData::Read(ReadTable("artifacts/sets.json", "setId")).data;
  for (const ArtifactSetData& set : setDataList) setDataDict[set.setId] = set;
}

void ArtifactSetUI::Init() {
  if (artifactSetController) return;
  artifactSetController = ArtifactController::Instance()->node.Get<ArtifactSetController>();
  if (artifactSetController) setDataList = artifactSetController->setDataList;
}

void ArtifactSetUI::ShowSets() {
  Init();
  if (artifactSetController) CreateList();
}
