#pragma once

#include <memory>
#include <string>
#include <vector>

#include "engine/base/ref.h"
#include "records/ids/artifact_ids.h"

class GameplayPVE;

// What a complete set would do in a battle.
class ArtifactSetRuntime {
 public:
  virtual ~ArtifactSetRuntime() = default;

  virtual void Apply();  // To the battle in play, if there is one.
  virtual void ApplyThis() {}
  virtual void Modified() {}
  virtual void Remove() {}
  virtual std::string GetDesc(const std::string& format) const;

  ArtifactSetId setId = ArtifactSetId::Undefined;
  int id = 0;
  std::vector<double> values;

 protected:
  Ref<GameplayPVE> gameplayPve;
};

namespace ArtifactSetConstants {
std::unique_ptr<ArtifactSetRuntime> EnumToClass(ArtifactSetId id);  // Throws: no set has a class yet.
}
