// Artifacts that change nothing but the total level.

#include "artifacts/effects/artifact_constants.h"

namespace {

// Its value is simply its level, so level 7 gives 7, and there is nothing to calculate anew.
struct ArtEff_000106_RubbishArtifact final : ArtifactEffect {
  ArtEff_000106_RubbishArtifact() : ArtifactEffect(cost::Flat(1)) {}
  double GetBonusValue(int atLevel) const override { return atLevel; }
  void RecalBonus() override {}
};

struct ArtEff_000422_TapEnable final : ArtifactEffect {
  ArtEff_000422_TapEnable() : ArtifactEffect(cost::Fixed(422)) {}
  // The same at each level, including level 0.
  double GetBonusValue(int) const override { return 422; }
};

}  // namespace

std::unique_ptr<ArtifactEffect> ArtifactConstants::MakeKeepsake(ArtifactId id) {
  switch (id) {
    case ArtifactId::RubbishArtifact:
      return std::make_unique<ArtEff_000106_RubbishArtifact>();
    case ArtifactId::TapEnable:
      return std::make_unique<ArtEff_000422_TapEnable>();
    case ArtifactId::HeroicTapChances:
      // Needs no behaviour of its own, so the plain base class serves.
      return std::make_unique<ArtifactEffect>();
    default:
      return nullptr;
  }
}
