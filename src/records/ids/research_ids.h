#pragma once

#include "engine/base/named_enum.h"

// The nodes of the research tree.
NAMED_ENUM(TapChallengeUpgradeType, SlingshotResearch = 0,
           // Taps
           AddTapDamage = 10, AddTapCritChance, AddTapCritDamage, AutoTapCount, AutoTapDamageMultiplier,
           // Special taps
           SpecialResearch = 100, DoubleTapChance, DoubleTapDamage, BurstTapChance, BurstTapDamage, MultiTapChance,
           MultiTapDamage, HeroicTapChance, HeroicTapDamage, VigupleChance, DoubleLuck, BurstLuck, BadLuckChance,
           SpecialStoneDamage,
           // Tap challenge
           ChallengeResearch = 200, ChallengeTime, ChallengeAddFoeDummyHp, ChallengeAddFoeDummyCount,
           ChallengeAddAllyDummyCount, ChallengeAddAllyDummyAttack, ChallengeAutoTapAfterThirtySecond,
           ChallengeAutoTapAfterStart, ChallengeLastDummyStanding, ChallengeLastDitchEffort, ChallengeFinalEffort,
           ChallengeLastHope, ChallengeShowCountdownTime, ChallengeShowTapPerMinute, ChallengeDoubleStone,
           ChallengeTripleStone,
           // Endless run
           EndlessResearch = 300, DecupleTap, CentupleTap, MillidrupleTap, EndlessHealthBoost, EndlessAttackBoost,
           EndlessBrainBoost, EndlessDoubleHealth, EndlessDoubleAttack, EndlessDoubleBrain, TwoOfStones, TenOfStones,
           AceOfStones,
           // No node
           Null = 2147483647)
