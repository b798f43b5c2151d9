/*
 * The strength of a tick comes from the attacker alone, while the oil is read from the plate at
 * every call, so a fire grows hotter as soon as oil is added.
 */
#include "passives/hawaii/fire.h"

#include <algorithm>

#include "passives/skill_source.h"
#include "passives/skill_steps.h"

Number fire::DamagePerTick(const SkillSource& source, float share) {
  // With an attack of 5 and a share of 0.1 the tick does 1, not 0.5.
  return std::max(source.Attack() * share, Number(1));
}

Number fire::Burn(const SkillSource& source, Plate& plate, const Number& damage,
                  std::initializer_list<GameTagId> oils) {
  if (!plate.IsReady()) return Number(0);
  const float oil = skill::OilFactor(plate, oils);
  DamageInfo hit{damage * oil};
  plate.Damage(hit, DamageVariety::Skill, source.From());
  effects::Show(oil > 1 ? GameplayEffectType::BurnedOilyEffect : GameplayEffectType::BurnedEffect, plate);
  return oil > 1 ? hit.value : Number(0);
}
