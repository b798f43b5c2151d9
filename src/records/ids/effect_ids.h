#pragma once

#include "engine/base/named_enum.h"

// Effects that are shown on the board or on the screen.
NAMED_ENUM(GameplayEffectType, Damaged = 0, BuffPlate, LevelPlate, BigImpact, Heal, NormalGameBuff, BigWaterSplash,
           BigFireImpact, NormalGameDebuff, StackPlate, WaterSplash, SlashedImpact, TapStoneImpact, EngineerShielded,
           CardpackDrawEpic, CardpackDrawLegendary, HeavyRain, KeepWind, SummonMummyEffect, RegenHeal,
           TarvubisSlashImpact, GroundSplash, ThothAttackBuff, ThothHealthBuff, OilyPlate, ArtifactUpgradeEffect,
           FlamemonBurnPrimary, FlamemonBurnSecondary, BurnedEffect, BurnedOilyEffect, BurnedGreenEffect, RegenHealIset,
           PeleNormalPrimary, PeleRagePrimary, GenericImmuneBuff, SurfmonImpact, SurfmonWaveCharge, HondoDebuffAtk,
           HondoDebuffAtkHP, PeleTransformToRage, PeleTransformToNormal, OsirisImpact, IbanSelfBuff,
           RaindancerImmuneEffect, TarvubisVoidEffect, LonoImmoChargeEffect, GenericThunderStrikeEffect,
           WhirlpoolEffect, ScorpiiImpactEffect, SummonScarabEffect, MobidusBubbleEffect, AnglerPuffCounterEffect,
           DavyBonesSummon, DavyBonesExplosion, SwordfishImpactEffect, ZozigaImpactEffect, FlamemonBurnPrimaryInitial,
           MobidusBubbleReflect, MermeiLoveBubbleExplosion, AenjinearSummonEffect, AenjinearBuffConstructEffect,
           SnipperImpactEffect, WarlockHealOverTimeEffect, WarlockDamageOverTimeEffect, UIOpenCloseEffect,
           AdsDawgReceiveRewardsEffect, TimeReducedEffect, PokerCardsPickedEffect, DawgEyesImpactEffect,
           // Major arcana
           PKA_FoolCharge, PKA_FoolExplosion, PKA_MagicianStart, PKA_PriestessStart, PKA_EmpressStart,
           PKA_EmperorStackEffect, PKA_HierophantStart, PKA_LoversStart, PKA_ChariotStart, PKA_JusticeStart,
           PKA_HermitStart, PKA_FortuneStart, PKA_StrengthStart, PKA_HangedManStart, PKA_DeathStart,
           PKA_TemperanceStart, PKA_DevilDamageOthers, PKA_DevilDamageSelf, PKA_TowerStart, PKA_StarImpact,
           PKA_MoonImpact, PKA_SunStart, PKA_JudgementImpact, PKA_WorldStart,
           // Friends
           ScoutBoyDoTEffect, StudentGirlBookTableEffect, StudentGirlImpactEffect, TaekwondoFistupEffect,
           TaekwondoKickEffect, TaekwondoUltimateKickEffect)

// Texts that float up.
NAMED_ENUM(GameplayUIEffectType, DamagedText = 0, BuffedText, LeveledText, HealText, NormalGameBuffedText, GainGemText,
           NormalGameDebuffedText, StackedText, RegenHealText, TopLevelUpText, PendingDrawText, NoDrawChargeLeftText,
           HandIsFullText, BonusIdeaText, ExtraBrainsText, EndlessCardUnavailableText, CannotPlaceOnDifferentCardText,
           NoSameCardOnBoardText, SkillOnCooldownText, InsufficientTicketsText, ShowUpgradeLevelText,
           PurpleIncreasePercentText, PurpleMultiplierText, GreenIncreaseIntText, HomeworkIncreaseText,
           GreenMultiplierText, YellowMultiplierText)
