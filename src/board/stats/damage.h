#pragma once

#include "engine/base/ref.h"
#include "records/ids/battle_ids.h"
#include "records/number/number.h"

class Card;
struct DamageKit;

// One hit on its way.
struct DamageInfo {
  Number value;
  DamageType type = DamageType::Normal;

  DamageInfo& AddAdditive(double bonus);  // A fraction: 0.2 is +20 %.
};

// What a card says about a hit that it took.
struct DamagedInfo {
  Ref<Card> card;
  Number value;
  DamageType type = DamageType::Normal;
};

namespace DamageComposer {
DamageInfo GetDamage(const DamageKit& kit, bool critCheck);
bool CheckCrit(float chance);
Number ApplyCrit(const Number& damage, float critDamage);
}  // namespace DamageComposer
