#pragma once

#include <vector>

#include "artifacts/artifact_controller.h"
#include "engine/text/label.h"

namespace devtools {

// Gives the player an artifact level by level, and lists those that he has.
class ArtifactTest : public Component {
 public:
  void Start() override;

  void AddLevelToTarget();
  void RefreshCurrentList();

  ArtifactId targetArtifact = ArtifactId::Undefined;
  std::vector<ArtifactData> list;
  Ref<Label> txtList;
};

}  // namespace devtools
