#pragma once

#include <initializer_list>

#include "board/plates/plate.h"

class SkillSource;

// The fire that some of Hawaii's skills leave behind.
namespace fire {

// What burns those who stand in it, with every tick: a share of the attack, but never nothing.
Number DamagePerTick(const SkillSource& source, float share);
// One tick for whoever stands there ready. Returns what it did on oil, 0 where there is none.
Number Burn(const SkillSource& source, Plate& plate, const Number& damage, std::initializer_list<GameTagId> oils);

}  // namespace fire
