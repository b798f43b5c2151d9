#include "modes/battle/world_progress.h"

#include <map>

#include "engine/base/table.h"

namespace {

WorldLook ReadLook(const TableRow& row) {
  return {row.Text("picture"), row.Text("drift", ""), row.Enum<AudioId>("music")};
}

struct Worlds {
  std::vector<WorldProgressData> enabled;
  std::map<int, WorldProgressData> byId;
};

Worlds ReadWorlds() {
  Worlds worlds;
  const Table table = ReadTable("modes/worlds.json", "worldId");
  for (const TableRow& row : table) {
    const WorldProgressData world{row.Int("worldId"), ReadLook(row.Row("normal")), ReadLook(row.Row("boss"))};
    worlds.byId[world.worldId] = world;
    if (row.Bool("isEnabled", true)) worlds.enabled.push_back(world);
  }
  if (worlds.enabled.empty()) table.Refuse("has no world that is enabled");
  return worlds;
}

Worlds& AllWorlds() {
  static Worlds worlds = ReadWorlds();
  return worlds;
}

}  // namespace

const std::vector<WorldProgressData>& EnabledWorlds() { return AllWorlds().enabled; }

const WorldProgressData& GetWorldData(int worldId) {
  const WorldLook bare{.picture = {}, .drift = {}, .music = AudioId{0}};
  return AllWorlds().byId.try_emplace(worldId, WorldProgressData{worldId, bare, bare}).first->second;
}
