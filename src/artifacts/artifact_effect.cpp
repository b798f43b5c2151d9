#include "artifacts/artifact_effect.h"

namespace {

double PlainCost(int baseCost, int level) { return baseCost * (level + 1.0) + level * (level / 3 + 1.0); }

}  // namespace

void ArtifactEffect::Apply() {
  Remove();
  Attach();
  RecalBonus();
}

void ArtifactEffect::Remove() {
  for (const auto& unsubscribe : std::exchange(unsubscribers, {})) unsubscribe();
}

double ArtifactEffect::GetUpgradeCost(int baseCost, int atLevel) const {
  return costs ? costs->upgrade(atLevel) : PlainCost(baseCost, atLevel);
}

double ArtifactEffect::GetCumulativeCost(int baseCost, int atLevel) const {
  return costs ? costs->cumulative(atLevel) : PlainCost(baseCost, atLevel);
}

double ArtifactEffect::GetPaidCost(int owned) const {
  double paid = 0;
  for (int from = 1; from < std::min(owned, maxLevel); ++from) paid += GetUpgradeCost(0, from);
  return paid;
}
