#pragma once

#include <string>

#include "records/ids/reward_ids.h"
#include "records/stored/date_time.h"

struct BattleChestRuntime {
  static constexpr int MaxRerollCount = 1;

  BattleChestId id = {};
  int index = 0;  // Late waves cleared since it unlocked.
  int rerolledCount = 0;
  DateTime createdTime = {};

  // Worked out from createdTime while the game runs; not stored.
  bool isActive = false;
  TimeSpan timeLeft{};

  void InitCreated() { *this = {.id = id, .createdTime = DateTime::Now()}; }
  bool HasRerollLeft() const { return rerolledCount < MaxRerollCount; }

  static void Fields(auto& record, auto field) {
    field("id", record.id);
    field("index", record.index);
    field("rerolledCount", record.rerolledCount);
    field("createdTime", record.createdTime);
  }
};

// Chests are stored with the number of their kind, not with its name.
inline std::string ToText(BattleChestId id) { return std::to_string(ToInt(id)); }
