#pragma once

#include "engine/base/named_enum.h"

NAMED_ENUM(CardBuffType, Attack = 0, Health, CritChance, CritDamage, AttackSpeed, Count)

// How a hit is shown and treated.
NAMED_ENUM(DamageType, Normal = 0, Critical, ImmuneBlocked, Minimal)

// What dealt a hit.
NAMED_ENUM(DamageVariety, None = 0, NormalAttack, Skill, TapDamage, Others = 422)

// Which plates an aura reaches, seen from the card's own plate. The EX forms reach the whole line.
NAMED_ENUM(AffectDirection, Global = 0, Front, FrontEX, Back, BackEX, Up, UpEX, Down, DownEX, Frontline, Backline, Self)

// What can lie on a plate.
NAMED_ENUM(GameTagId, Oily = 0, Void, BigOil, Whirlpool)

NAMED_ENUM(EffectTag, None = 0, Immortality)

NAMED_ENUM(DeployType, DeployOnly = 0, StackOnly, Both)

NAMED_ENUM(FieldEffectId, None = 0, RandomThunder, SetPassiveLevel, AutoGiveSkillCharge, InitialHealthDeduct,
           ReduceAttackOvertime, StopBacklineAttack, ReduceAttack, Undefined = 422)

NAMED_ENUM(BossBadgeId, Undefined = 0, Skorly, MusangKing, HangTiger, Baddump, Oilmon, Surfmon, Lono, Snipper,
           AnglerPuff, DavyBones, Scuba, Ptah, Minato, Tefnut)
