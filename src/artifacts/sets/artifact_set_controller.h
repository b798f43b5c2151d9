#pragma once

#include <map>
#include <vector>

#include "engine/scene/component.h"
#include "records/ids/artifact_ids.h"

class Table;

// Groups of artifacts that belong together. So far they are data only: no set has an effect, and none is shown.
struct ArtifactSetData {
  ArtifactSetId setId = ArtifactSetId::Undefined;
  std::vector<ArtifactId> artifactsInvolved;
  std::vector<double> values;
};

struct SO_ArtifactSetStaticData {
  static SO_ArtifactSetStaticData Read(const Table& table);
  std::vector<ArtifactSetData> data;
};

// Knows the sets. It lives on the object of the ArtifactController.
class ArtifactSetController : public Component {
 public:
  void Awake() override;

  std::vector<ArtifactSetData> setDataList;
  std::map<ArtifactSetId, ArtifactSetData> setDataDict;

 private:
  void OnControllerActivated() {}
  void OnArtifactModified() {}
};
