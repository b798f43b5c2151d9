#include "core/constants/game_constant_data.h"

#include <algorithm>
#include <cmath>
#include <limits>
#include <stdexcept>

#include "core/texts/wx_localization.h"
#include "engine/base/format.h"

namespace GameConstantData {

double GetNeutralStackHealValue(int level) { return NeutralStackBaseHeal + NeutralStackHealPerLevel * level; }

std::string GetNeutralStackHealDescription(int level) {
  return Format(WxLocalization::GetValue("Generic/g_stack_heal"), std::lround(GetNeutralStackHealValue(level) * 100));
}

int GetWorldUnlockIndex(CardFaction faction) {
  for (const auto& [world, index] : WorldUnlockIndex) {
    if (world == faction) return index;
  }
  return std::numeric_limits<int>::max();
}

bool IsInGameFaction(CardFaction faction) { return std::ranges::count(InGameFactionList, faction) > 0; }

std::vector<CardFaction> GetUnlockedFactionsByIndex(int endlessIndex) {
  std::vector<CardFaction> factions;
  for (const auto& [faction, index] : WorldUnlockIndex) {
    if (index <= endlessIndex) factions.push_back(faction);
  }
  return factions;
}

PlateCoord GetPlateCoord(int plateId) {
  for (int row = 0; row < 4; ++row) {
    for (int column = 0; column < 3; ++column) {
      if (plateId >= 0 && StandardPlateOrdered[row][column] == plateId) return {row, column};
    }
  }
  throw std::out_of_range("no plate " + std::to_string(plateId));
}

bool HasPlate(int row, int column) {
  const auto& plates = StandardPlateOrdered;
  return row >= 0 && row < std::ssize(plates) && column >= 0 && column < std::ssize(plates[0]) &&
         plates[row][column] >= 0;
}

}  // namespace GameConstantData
