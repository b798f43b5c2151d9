#pragma once

#include "engine/base/named_enum.h"

// Whatever the player can be given.
NAMED_ENUM(RewardKind, Gem = 0, Idea, Stone, PizzaSlice, BossTicket, BookNeutral, BookEpic, BookLegendary, BookZhuangBi,
           Card, Artifact)

// What an enemy can leave behind.
NAMED_ENUM(DropType, Gem = 0, Card, BossTicket, BookNeutral, BookEpic, BookLegendary, BookZhuangBi)

NAMED_ENUM(CardPackId, NeighbourhoodNLautNEggyV1 = 0, LautSolo = 1000, HawaiiSolo = 4000, SeabieSolo = 5000,
           EggySolo = 7000, DailyFreePack = 100000)

// Which table of chances a draw uses.
NAMED_ENUM(CardPackComposerId, Generic = 0, Neighbourhood, DailyFree, BattleChest_Common = 10000, BattleChest_Rare,
           BattleChest_Epic, BattleChest_Legendary, BattleChest_ZhuangBi)

NAMED_ENUM(BattleChestId, Common = 0, Rare, Epic, Legendary, ZhuangBi, Undefined = 4220)

NAMED_ENUM(MilestoneRewardType, Gem = 0, Idea, Card, Artifact, BookNeutral, BookEpic, BookLegendary, BookZhuangBi,
           WorldUnlock, Feature, BossTicket)

NAMED_ENUM(DailyRewardType, Gem = 0, Card, Ticket, CommonCard, EpicCard, RareCard, LegendaryCard, BookNeutral, BookEpic,
           BookLegendary, BookZhuangBi)

NAMED_ENUM(InboxGiftType, None = 0, Idea, Gem, BossTicket, Card, Artifact, BookNeutral, BookEpic, BookLegendary,
           BookZhuangBi, PizzaSlice)

NAMED_ENUM(AdsRewardType, Gem = 0, Brains, BossTicket, Count)

NAMED_ENUM(PizzaShopItemType, None = 0, Card, Artifact)
