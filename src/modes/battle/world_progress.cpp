#include "modes/battle/world_progress.h"

#include "engine/base/table.h"

namespace {

WorldLook ReadLook(const TableRow& row) {
  return {row.Text("picture"), row.Text("drift", ""), row.Enum<AudioId>("music")};
}

std::vector<WorldProgressData> ReadWorlds() {
  std::vector<WorldProgressData> worlds;
  for (const TableRow& row : ReadTable("modes/worlds.json", "worldId")) {
    worlds.push_back({row.Int("worldId"), ReadLook(row.Row("normal")), ReadLook(row.Row("boss"))});
  }
  return worlds;
}

}  // namespace

const std::vector<WorldProgressData>& EnabledWorlds() {
  static const std::vector<WorldProgressData> worlds = ReadWorlds();
  return worlds;
}

const WorldProgressData* GetWorldData(int worldId) {
  for (const WorldProgressData& world : EnabledWorlds()) {
    if (world.worldId == worldId) return &world;
  }
  return nullptr;
}
