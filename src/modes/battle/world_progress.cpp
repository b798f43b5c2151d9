#include "modes/battle/world_progress.h"

#include "engine/base/table.h"
#include "engine/draw/picture_names.h"
#include "modes/waves/enemy_tree.h"

namespace {

WorldLook ReadLook(const TableRow& row) {
  static const KnownNames drifts = KnownNames::RowsOf("looks/drift.json");
  return {PictureNames().Read(row, "picture"), drifts.Read(row, "drift", ""), row.Enum<AudioId>("music")};
}

}  // namespace

const SO_WorldProgress& SO_WorldProgress::Instance() {
  static const SO_WorldProgress worlds(ReadTable("modes/worlds.json", "worldId"));
  return worlds;
}

SO_WorldProgress::SO_WorldProgress(const Table& table) {
  for (const TableRow& row : table) {
    const int id = row.Int("worldId");
    worldProgressDict[id] = {id, ReadLook(row.Row("normal")), ReadLook(row.Row("boss"))};
    if (!row.Bool("isEnabled", true)) continue;
    if (EnemyTree::IsInhabited(id)) {
      enabledWorldId.push_back(id);
    } else {
      row.Complain("worldId", "has no enemies, so the run leaves it out");
    }
  }
  if (enabledWorldId.empty()) table.Refuse("has no world that is enabled");
}

const WorldProgressData& SO_WorldProgress::GetWorldData(int worldId) const {
  return worldProgressDict.try_emplace(worldId, WorldProgressData{worldId, {}, {}}).first->second;
}
