#pragma once

#include "engine/base/named_enum.h"

NAMED_ENUM(LevelBoostType, Health = 0, SkorDamage, TapDamage)

NAMED_ENUM(EndlessStatsId, UpSkorDamageUpCritDamage = 0, UpTapDamageUpSkorDamage, UpBrainsUpHealth, UpHealthUpTapDamage,
           UpCritDamageUpBrains)

NAMED_ENUM(EndlessStatsBuffType, SkorDamage = 0, TapDamage, Health, CritDamage, Brains)
