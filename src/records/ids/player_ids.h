#pragma once

#include "engine/base/named_enum.h"

// Values that are kept together with the moment at which they were set.
NAMED_ENUM(DateTimeAndValueEnum, daily_login = 0, daily_draw, tcu_tries)

// The answer to a change of something that the player owns.
NAMED_ENUM(AdditionOperationResult, Success = 0, Insufficient, MaximumReached, MinimumReached)

// What is introduced to the player only once.
NAMED_ENUM(TutorialShownLockId, CharacterPanelIntro = 0, BossChallengeIntro, CoreDone, TapChallengeIntro,
           BattleChestIntro, ClockWarperIntro)

NAMED_ENUM(PetId, Chicken = 0, Nugget, Szechuan)
