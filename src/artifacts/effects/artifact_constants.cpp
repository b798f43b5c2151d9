#include "artifacts/effects/artifact_constants.h"

std::unique_ptr<ArtifactEffect> ArtifactConstants::EnumToClass(ArtifactId id, int level) {
  for (const auto make : {MakeFlatBonus, MakeSetterBonus, MakeProgressBonus, MakeBoardBonus, MakeHandBonus,
                          MakeZoneBuff, MakeCardBuff, MakeCardReaction, MakeKeepsake}) {
    if (std::unique_ptr<ArtifactEffect> effect = make(id)) {
      effect->InitLevel(level);
      return effect;
    }
  }
  return nullptr;
}
