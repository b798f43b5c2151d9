#pragma once

#include "engine/base/named_enum.h"

NAMED_ENUM(ArtifactId, AddAllDamage = 0, AddTapDamage, AddTapCritDamage, AddTapCritChance, AddSkorDamage,
           AddSkorCritDamage, AddSkorCritChance, AddFriendsSkillDamage, SubtractEnemyHP, SubtractEnemyAttack,
           AddBossTimer, AddCardsMaxInHand, AddDeckMaximumPendingDraw, AddDeckRefreshSpeed, SubtractPlayCost,
           AddAdsGold, AddTreasureMobGold, AddTreasureMobSpawnChance, AddPrestigeReward, AddArtifactDamage,
           AddAllBrainsGain, AddSkorBrainsGain, AddSkorBossBrainsGain, AddSkorHP, AddSkorDamageBasedOnAmount,
           AddTapDamageByStageId, AddSkorHPByStageId, AddSkorHPByArtifactOwned, AddSkorHPAtFrontline,
           AddSkorDamageAtFrontline, AddSkorHPAtBackline, AddSkorDamageAtBackline, AddSkorHPIfMoreThan,
           AddSkorDamageIfMoreThan, AddSkorHPIf4DiffFactionFren, AddSkorDamageIf4DiffFactionFren,
           AddBrainGainByArtifactOwned, AddBrainGainByStageId, AddBrainGainSameUpgradeCost, DecreaseBrainRequiredLvlUp,
           AddSkorDamageIfNoHandCount, AddSkorHPIfNoHandCount, AddEpicSkorDamagaHP, AddLegendarySkorHPEachNeutral,
           AddZhuangBiSkorDamagaIfOnlyOne, AddAssassinDamageDoubleAtt, AddAssassinDamageCritChance,
           AddHealthIf3SameFactionFriend, AddAttackIf3SameFactionFriend, DoubleSkill,
           // Pizza
           AddPizzaHealth = 100, AddPizzaAttack, AddPizzaCriticalDamage, AddBrainDropForEachPizza,
           AddFriendHealthForEachPizza, AddFriendAttackForEachPizza, RubbishArtifact,
           // Taps
           AddTapDamageAndCriticalDamage = 200, AddTapDamageBasedOnTeamDps, AddTapDamageForEachFriend,
           AddTapDamageForEachArtifact, OverhelmTapDamage, AddAutoTapCount, HeroicTapChances, TapBoostForNewbie,
           TapEnable = 422,
           // Laut
           LautAddTapDamageByCount = 1000, LautAutoDamageAll, LautAdditionalPassive, LautAddSkorHpByHandCount,
           LautAddSkorDamageByHandCount, LautAddTapDamageByHandCount, LautAddAttackHealthByEachFood,
           // Hawaii
           HawaiiAddFireHealthIfNoWater = 4000, HawaiiAddFireAttackIfNoWater, HawaiiAddWaterHealth,
           HawaiiAddWaterAttack, HawaiiAddTapDmgAndCritDmgForSkorvinCount, HawaiiAddTapDmgForEachHawaiiArtifact,
           HawaiiAddOilMultiplier, HawaiiSpawnOilWhenStackFireHawaii,
           // Seabie
           SeabieSpawnWhirlpoolStackSeabie = 5000, SeabieNonWaterNeutralStackDrawCard, SeabieAddBrainGainByNeutralCount,
           SeabieAddTapDamageByEachWaterAquatic, SeabieWaterAquaticAdditionalPassive, SeabieAddAttackAllWaterAquatic,
           SeabieAddTapCriticalByAquaticFriend,
           // Eggy
           EggyAddMummyHealth = 7000, EggyAddMummyAttack, EggyAddNonMummyDamageForEachMummy,
           EggyAddNonMummyEggyStatIfNoMummy, EggyAddTapDamageForEachMummy, EggyAddTapCriticalDamageForEggyHand,
           EggyAddSummonAttackHealth,
           // Boosts for sale
           PizzaBoostAttack = 20000, PizzaBoostHealth, PizzaBoostTap, PizzaBoostLilEvery,

           // No artifact
           Undefined = 4220)

NAMED_ENUM(ArtifactSetId, Undefined = 0, ReadyForBattle, TapStarters, AdvancedTapMechanics, BudgetPack,
           LongTermInvestment, OrganizedSkorvins, TarvoldEntry)
