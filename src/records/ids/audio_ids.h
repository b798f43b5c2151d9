#pragma once

#include "engine/base/named_enum.h"

NAMED_ENUM(AudioLayer, SFX = 0, BGM, Count)

NAMED_ENUM(AudioId, SFX_TapStoneDamage1 = 0, SFX_TapStoneDamage2, SFX_TapStoneDamage3, SFX_TapStoneDamage4,
           SFX_TapStoneDamage5, SFX_CollectBrains, SFX_OpenPanel, SFX_ClosePanel, SFX_StartGame, SFX_PlayCard,
           SFX_ShareLeveled, SFX_GenericButtonPress, SFX_DrawCard, SFX_EnemyAppears, SFX_UpgradeArtifact, SFX_DogWoof1,
           SFX_DogWoof2, SFX_SelectCard, SFX_OpenCardPack, SFX_CraftArtifact, SFX_Heal, SFX_Buff, SFX_Debuff,
           SFX_GenericSkorvinAttack1, SFX_GenericSkorvinAttack2, SFX_GenericSkorvinAttack3, SFX_GenericSkorvinDead1,
           SFX_GenericSkorvinDead2, SFX_GenericSkorvinDead3, SFX_GenericSkorvinDead4, SFX_PanelTurnPage,
           SFX_CommonCardPack, SFX_EpicCardPack, SFX_LegendaryCardPack, SFX_PlayCard_Var_2, SFX_PlayCard_Var_3,
           SFX_PlayCard_Var_4, SFX_PlayCard_Var_5, SFX_Reward_Sound, SFX_Artifact_Sell, SFX_Endless_Continue,
           SFX_GenericClosePress, SFX_Artifact_Craft_Button, SFX_IAP_Purchase, SFX_LoadTransition_CloseMouth,
           SFX_LoadTransition_OpenMouth, SFX_GenericSwipe, SFX_GenericCardClick,
           // Skills of characters
           SFX_Nerd_Skill_Charge = 10000, SFX_Nerd_Skill_Impact, SFX_Gardener_Skill, SFX_Skorbly_Skill, SFX_Monk_Skill,
           SFX_BuffyCat_Skill, SFX_EggyKing_Skill, SFX_Driver_Skill, SFX_Shap_Skill, SFX_Chef_Skill,
           SFX_PillarTaur_Skill_1, SFX_EggyLegend_Skill_Laser1, SFX_EggyLegend_Skill_Laser2,
           SFX_EggyLegend_Skill_Laser3, SFX_EggyLegend_Skill_Shield, SFX_PuppetZai_Skill, SFX_Tarvolds_Skill,
           SFX_KerisGor_Skill_Tornado, SFX_KerisGor_Skill_Thunderbolt, SFX_KerisGor_Skill_RainDebuff,
           SFX_Fisherman_Skill, SFX_Iban_Skill, SFX_Engineer_Skill, SFX_Thot_Skill, SFX_Iset_SKill, SFX_Princess_Skill,
           SFX_MusangKing_Skill, SFX_Tarvubi_Uppercut, SFX_ToothPicker_Skill, SFX_LouSai_Skill, SFX_RichMan_Skill,
           SFX_RoadBlocker_Skill, SFX_Nurse_Skill, SFX_Skorbly_StartSkill,
           // Arcana: three ways to be cast, two to hit
           SFX_Arcanum_Blessing = 20000, SFX_Arcanum_Curse, SFX_Arcanum_Wrath, SFX_Arcanum_Strike, SFX_Arcanum_Blast,
           // What is heard all day, in more than one way
           SFX_CollectBrains_Var_2 = 30000, SFX_CollectBrains_Var_3, SFX_CollectBrains_Var_4, SFX_EnemyAppears_Var_2,
           SFX_EnemyAppears_Var_3, SFX_EnemyAppears_Var_4,
           // Music
           BGM_PreparingEndlessLoop = 100000, BGM_LautLoop, BGM_MainUILoop, BGM_EgyptLoop, BGM_LautBossWaveLoop,
           BGM_EggyBossWaveLoop, BGM_KerisGor_NormalLoop, BGM_KerisGorLoop, BGM_Tarvubis_NormalLoop, BGM_TarvubisLoop,
           BGM_Orisis_NormalLoop, BGM_OrisisLoop, BGM_TitleScreenLoop, Undefined = 4220000)
