#include "modes/battle/level_boost_table.h"

#include <algorithm>

#include "engine/tables/table.h"

namespace {

SO_LevelBoostStaticData ReadBoosts() {
  SO_LevelBoostStaticData boosts;
  const Table table = ReadTable("modes/level_boosts.json", "type");
  for (const TableRow& row : table) {
    boosts.data.push_back({row.Enum<LevelBoostType>("type"), row.Double("value", {.least = 0, .most = 1000})});
  }
  for (const auto& [type, name] : EnumNames(LevelBoostType{})) {
    if (!boosts.GetData(LevelBoostType{type})) table.Complain("has no row for " + std::string(name));
  }
  return boosts;
}

}  // namespace

const SO_LevelBoostStaticData& SO_LevelBoostStaticData::Instance() {
  static const SO_LevelBoostStaticData boosts = ReadBoosts();
  return boosts;
}

const LevelBoostData* SO_LevelBoostStaticData::GetData(LevelBoostType type) const {
  const auto row = std::ranges::find(data, type, &LevelBoostData::type);
  return row == data.end() ? nullptr : &*row;
}

double SO_LevelBoostStaticData::PercentPerLevel(LevelBoostType type) const {
  const LevelBoostData* row = GetData(type);
  return row ? row->value : 0;
}
