#include "artifacts/sets/artifact_set_runtime.h"

#include <stdexcept>

#include "engine/base/format.h"
#include "modes/battle/gameplay_pve.h"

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
