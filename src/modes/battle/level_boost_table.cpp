#include "modes/battle/level_boost_table.h"

#include <map>

#include "engine/base/table.h"

namespace {

using PercentPerLevel = std::map<LevelBoostType, double>;

PercentPerLevel ReadPercentages() {
  PercentPerLevel percentages;
  const Table table = ReadTable("modes/level_boosts.json", "type");
  for (const TableRow& row : table)
    percentages[row.Enum<LevelBoostType>("type")] = row.Double("value", {.least = 0, .most = 1000});
  for (const auto& [type, name] : EnumNames(LevelBoostType{})) {
    if (!percentages.contains(LevelBoostType{type})) table.Complain("has no row for " + std::string(name));
  }
  return percentages;
}

}  // namespace

double PercentPerLevelOf(LevelBoostType type) {
  static const PercentPerLevel percentages = ReadPercentages();
  const auto percent = percentages.find(type);
  return percent == percentages.end() ? 0 : percent->second;
}
