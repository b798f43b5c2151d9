#pragma once

#include "board/plates/plate_controller.h"
#include "core/constants/game_constant_data.h"
#include "records/number/number.h"

// Lays timed tags on plates through the game queue.
namespace GameTagEffects {

// Slows whoever stands there; burning skills hit harder.
void ApplyOil(float seconds, const Plates& targets);
void ApplyBigOil(float seconds, const Plates& targets);

// Hits whoever stands there again and again, for a tenth of the source's damage.
void ApplyWhirlpool(const Plates& targets, DamageVariety source, Plate* plateSource, const Number& sourceDamage,
                    float seconds = GameConstantData::WhirlpoolDefaultDuration);

}  // namespace GameTagEffects
