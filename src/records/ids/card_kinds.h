#pragma once

#include "engine/base/named_enum.h"

// Any card. Only files that name one, or read its name, include card_ids.h: a new card compiles those and no others.
enum class CardId : int;

// An empty slot, or "the next card of the deck" in a draw.
constexpr CardId NoCard{2147483647};

// Friends and neutrals are played by the player. Undropable cards are no daily rewards, but challenges and the best
// chests have some.
NAMED_ENUM(CardType, Friend = 0, Neutral, Boss, Skill, Undropable, Undefined = 422)

NAMED_ENUM(CardFaction, Factionless = 0, Neighbourhood, Laut, Hawaii = 5, Seabie, Eggy = 8, Undefined = 422)

// In rising order: "this rarity or higher" compares the values.
NAMED_ENUM(CardRarity, Common = 0, Rare, Epic, Legendary, ZhuangBi, Count, Undefined = 422)

NAMED_ENUM(CardRole, DPS = 0, Tank, Healer, Neutral, Undefined = 422)

NAMED_ENUM(Gender, None = 0, Male, Female)

NAMED_ENUM(CardAttribute, Mummy = 0, Pizza, Fire, Water, Aquatic, Assassin, Food, Summons)

NAMED_ENUM(CardbackId, NewPlayer = 0, World1 = 1000)

// What one upgrade level of a card raises. The first five have the numbers of `CardBuffType`.
NAMED_ENUM(CardUpgradeType, Attack = 0, Health, CritChance, CritDamage, AttackSpeed, PassiveLevel)
