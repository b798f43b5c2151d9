#pragma once

#include <memory>

#include "artifacts/artifact_effect.h"
#include "records/ids/artifact_ids.h"

namespace ArtifactConstants {

std::unique_ptr<ArtifactEffect> EnumToClass(ArtifactId id, int level);  // None for an id without a class.

// The families of effects. Each makes its own members, and none for any other id.
std::unique_ptr<ArtifactEffect> MakeFlatBonus(ArtifactId id);
std::unique_ptr<ArtifactEffect> MakeSetterBonus(ArtifactId id);
std::unique_ptr<ArtifactEffect> MakeProgressBonus(ArtifactId id);
std::unique_ptr<ArtifactEffect> MakeBoardBonus(ArtifactId id);
std::unique_ptr<ArtifactEffect> MakeHandBonus(ArtifactId id);
std::unique_ptr<ArtifactEffect> MakeZoneBuff(ArtifactId id);
std::unique_ptr<ArtifactEffect> MakeCardBuff(ArtifactId id);
std::unique_ptr<ArtifactEffect> MakeCardReaction(ArtifactId id);
std::unique_ptr<ArtifactEffect> MakeKeepsake(ArtifactId id);

}  // namespace ArtifactConstants
