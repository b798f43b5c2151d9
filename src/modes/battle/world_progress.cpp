/*
 * Reads the worlds table once, on first use, into a list of places for each world. The places are
 * kept even of a world the run skips, while only enabled worlds with enemies join its order.
 * Lookups then pick a place by the number of the visit.
 */
#include "modes/battle/world_progress.h"

#include "engine/draw/picture_names.h"
#include "engine/tables/table.h"
#include "modes/waves/enemy_tree.h"

namespace {

WorldLook ReadLook(const TableRow& row, std::optional<AudioId> usualMusic = {}) {
  static const KnownNames drifts = KnownNames::RowsOf("looks/drift.json");
  return {PictureNames().Read(row, "picture"), drifts.Read(row, "drift", ""), row.Enum<AudioId>("music", usualMusic)};
}

std::vector<WorldProgressData> ReadPlaces(const TableRow& row) {
  const WorldProgressData first{row.Int("worldId"), ReadLook(row.Row("normal")), ReadLook(row.Row("boss"))};
  std::vector<WorldProgressData> places = {first};
  if (!row.Has("furtherPlaces")) return places;
  for (const TableRow& place : row.Rows("furtherPlaces")) {
    // A further place without music plays the first place's, and its boss fight looks the same as
    // there.
    places.push_back({first.worldId, ReadLook(place, first.normal.music), first.boss});
  }
  return places;
}

}  // namespace

const SO_WorldProgress& SO_WorldProgress::Instance() {
  static const SO_WorldProgress worlds(ReadTable("modes/worlds.json", "worldId"));
  return worlds;
}

SO_WorldProgress::SO_WorldProgress(const Table& table) {
  for (const TableRow& row : table) {
    const int id = row.Int("worldId");
    worldProgressDict[id] = ReadPlaces(row);
    if (!row.Bool("isEnabled", true)) continue;
    if (EnemyTree::IsInhabited(id)) {
      enabledWorldId.push_back(id);
    } else {
      row.Complain("worldId", "has no enemies, so the run leaves it out");
    }
  }
  if (enabledWorldId.empty()) table.Refuse("has no world that is enabled");
}

const WorldProgressData& SO_WorldProgress::GetWorldData(int worldId, int visit) const {
  std::vector<WorldProgressData>& places = worldProgressDict[worldId];
  // An unknown world gets one blank place, which also keeps the remainder below from dividing by
  // zero.
  if (places.empty()) places.push_back({worldId, {}, {}});
  // With three places, visit 4 gives 4 % 3 = 1, the second.
  return places[static_cast<size_t>(visit) % places.size()];
}
