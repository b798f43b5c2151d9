#include "artifacts/sets/artifact_set_controller.h"

#include <algorithm>

#include "artifacts/artifact_controller.h"
#include "engine/tables/table.h"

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

void ArtifactSetController::Awake() {
  ArtifactController& artifacts = *node.Get<ArtifactController>();
  artifacts.ArtifactsApplied.Add(Bind(*this, &ArtifactSetController::OnControllerActivated));
  artifacts.ArtifactModified.Add(Bind(*this, &ArtifactSetController::OnArtifactModified));
  setDataList = SO_ArtifactSetStaticData::Read(ReadTable("artifacts/sets.json", "setId")).data;
  for (const ArtifactSetData& set : setDataList) setDataDict[set.setId] = set;
}
