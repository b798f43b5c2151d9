#pragma once

#include "records/stored/arena_records.h"

class TableRow;

// How an arena battle goes: "battle" in content/modes/arena.json.
struct ArenaBattleSettings {
  int sharedLevel = 1;  // At which every card is created.
  float battleTime = 60;
  float firstCardPlayInterval = 0.25f;
  float counterWait = 3;
  ArenaBattleInstance debugArenaData{};  // Fought when no battle is handed over.
};

ArenaBattleSettings ReadArenaBattleSettings(const TableRow& row);
