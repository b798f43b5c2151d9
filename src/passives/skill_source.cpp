#include "passives/skill_source.h"

#include "board/plates/plate.h"

DamageInfo SkillSource::Roll(float share, float critChance) const {
  return DamageComposer::CheckCrit(critChance) ? Critical(share) : Plain(share);
}

DamageInfo SkillSource::Critical(float share) const {
  return {DamageComposer::ApplyCrit(Attack() * share, Kit().critDamage.CurrentValue()), DamageType::Critical};
}

bool SkillSource::Hit(Plate& target, DamageInfo hit) const { return target.Damage(hit, DamageVariety::Skill, plate); }
