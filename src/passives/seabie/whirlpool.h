#pragma once

#include "board/plates/plate_controller.h"
#include "core/constants/game_constant_data.h"
#include "passives/skill_source.h"

// What the deep sea does with whirlpools.
namespace whirlpool {

// Hits whoever stands there again and again, for a tenth of the damage.
void Open(const SkillSource& source, const Plates& targets, const Number& damage,
          float seconds = GameConstantData::WhirlpoolDefaultDuration);

bool IsAt(const Plate& plate);
// Some skills hit twice as hard in a whirlpool.
DamageInfo Boost(DamageInfo hit, const Plate& target);

}  // namespace whirlpool
