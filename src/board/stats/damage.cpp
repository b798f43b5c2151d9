#include "board/stats/damage.h"

#include "board/card/card.h"
#include "engine/base/random.h"

DamageInfo& DamageInfo::AddAdditive(double bonus) {
  value = value * (1 + bonus);
  return *this;
}

DamageInfo DamageComposer::GetDamage(const DamageKit& kit, bool critCheck) {
  if (critCheck && CheckCrit(kit.critChance.CurrentValue())) {
    return {ApplyCrit(kit.attack.CurrentValue(), kit.critDamage.CurrentValue()), DamageType::Critical};
  }
  return {kit.attack.CurrentValue(), DamageType::Normal};
}

// Strictly less: a chance of 100 fails once in a hundred.
bool DamageComposer::CheckCrit(float chance) { return static_cast<float>(Random::Game().Int(1, 101)) < chance; }

Number DamageComposer::ApplyCrit(const Number& damage, float critDamage) { return damage * (1.0 + critDamage / 100); }
