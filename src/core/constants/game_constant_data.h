#pragma once

#include <array>
#include <string>
#include <utility>
#include <vector>

#include "records/ids/card_kinds.h"

// The game's rules in numbers, as far as several features share them.
namespace GameConstantData {

inline constexpr float ShadowCardAlpha = 0.422f;
inline constexpr int SkillPointPerLevel = 3;
inline constexpr double NeutralStackBaseHeal = 0.25;
inline constexpr double NeutralStackHealPerLevel = 0.05;
inline constexpr double MinimumBrainsTargetDouble = 0.1;
inline constexpr double MinimumHealthAdditiveDouble = -0.9;
inline constexpr double MinimumAttackAdditiveDouble = -0.9;
inline constexpr float MaximumCritChance = 75;
inline constexpr int MaxDecks = 8;
inline constexpr int MaxOffenseBoards = 5;
inline constexpr int DailyMissionCount = 5;
inline constexpr int PacksPerLegendary = 20;  // Of one kind: the last of so many holds one for sure.
inline constexpr int BattleChestCount = 3;
inline constexpr int ImmortalityChargeMaximum = 10;
inline constexpr int OilyAttackSpeedReduction = -40;
inline constexpr float OilyExtraDamage = 2;
inline constexpr float BigOilExtraDamage = 4;
inline constexpr float WhirlpoolTickTime = 0.25f;
inline constexpr float WhirlpoolDefaultDuration = 7;
inline constexpr float WhirlpoolDamagePercent = 0.1f;
inline constexpr int StandardCountOnPlate = 8;
inline constexpr int ArenaMaxUniqueCard = 5;
inline constexpr int ExtraBrainsMultiplier = 10;

// A feature is open when the best endless index is at least this.
inline constexpr int PizzaSliceRewardMinIndex = 1500;
inline constexpr int PokerCardsMinIndex = 600;
inline constexpr int PokerCardsActiveCardsMinIndex = 1350;
inline constexpr int BossChallengeMinIndex = 350;
inline constexpr int ClockWarperMinIndex = 425;
inline constexpr int TapChallengeMinIndex = 1750;

// The worlds in the order in which their cards unlock.
inline constexpr std::array<std::pair<CardFaction, int>, 5> WorldUnlockIndex = {{
    {CardFaction::Neighbourhood, 0},
    {CardFaction::Laut, 250},
    {CardFaction::Hawaii, 1000},
    {CardFaction::Eggy, 1750},
    {CardFaction::Seabie, 2500},
}};

inline constexpr std::array<CardFaction, 5> InGameFactionList = {
    CardFaction::Neighbourhood, CardFaction::Laut, CardFaction::Hawaii, CardFaction::Eggy, CardFaction::Seabie};

// One side of the board: the plates' ids, row by row, the frontline last. -1: no plate.
inline constexpr std::array<std::array<int, 3>, 4> StandardPlateOrdered = {
    {{-1, -1, 0}, {1, 2, 3}, {4, 5, 6}, {-1, -1, 7}}};

double GetNeutralStackHealValue(int level);
std::string GetNeutralStackHealDescription(int level);
int GetWorldUnlockIndex(CardFaction faction);  // The largest int for a faction without a world.
bool IsInGameFaction(CardFaction faction);
std::vector<CardFaction> GetUnlockedFactionsByIndex(int endlessIndex);

struct PlateCoord {
  int row;
  int column;
};
PlateCoord GetPlateCoord(int plateId);  // From 0 to 7.
bool HasPlate(int row, int column);

}  // namespace GameConstantData
