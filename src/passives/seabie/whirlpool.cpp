#include "passives/seabie/whirlpool.h"

#include "board/plates/game_tag_effects.h"

namespace whirlpool {

void Open(const SkillSource& source, const Plates& targets, const Number& damage, float seconds) {
  GameTagEffects::ApplyWhirlpool(targets, DamageVariety::Skill, source.From(), damage, seconds);
}

bool IsAt(const Plate& plate) { return plate.HasTag(GameTagId::Whirlpool); }

DamageInfo Boost(DamageInfo hit, const Plate& target) {
  if (IsAt(target)) hit.value = hit.value * 2;
  return hit;
}

}  // namespace whirlpool
