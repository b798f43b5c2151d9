#include "modes/arena/arena_table.h"

#include "core/constants/game_constant_data.h"
#include "engine/tables/table.h"
#include "online/cloud/arena_answers.h"
#include "records/ids/card_ids.h"

namespace {

ArenaBattleData ReadSide(const TableRow& row) {
  ArenaBattleData side{.name = row.Text("name")};
  for (const TableRow& card : row.Rows("cards")) {
    const auto id = card.Enum<CardId>("card");
    const auto [plateRow, column] = GameConstantData::GetPlateCoord(
        card.Int("plate", {.least = 0, .most = GameConstantData::StandardCountOnPlate - 1}));
    side.defenseBoard.push_back({id, column, plateRow});
    side.levelData[id] = card.Int("level", {.least = 1, .most = 9999}, 1);
    if (!card.Has("points")) continue;
    for (const double option : card.Numbers("points", {.least = -1, .most = 99})) {
      side.upgradePoints[id].push_back(static_cast<int>(option));
    }
  }
  if (IsSoundBoard(side.defenseBoard)) return side;
  row.Complain("cards", "must be at most five different cards on different plates");
  return {.name = side.name};
}

}  // namespace

ArenaBattleSettings ReadArenaBattleSettings(const TableRow& row) {
  const TableRow test = row.Row("testBattle");
  return {.sharedLevel = row.Int("sharedLevel", {.least = 1, .most = 1000}),
          .battleTime = row.Float("battleTime", {.least = 1, .most = 3600}),
          .firstCardPlayInterval = row.Float("firstCardPlayInterval", {.least = 0, .most = 60}),
          .counterWait = row.Float("counterWait", {.least = 0, .most = 60}),
          .debugArenaData = {ReadSide(test.Row("player")), ReadSide(test.Row("other"))}};
}
