#pragma once

#include <vector>

#include "records/ids/mission_ids.h"
#include "records/stored/date_time.h"

// What is kept of a mission: an achievement or a daily one.
struct MissionRecord {
  MissionId id = {};
  double index = 0;                       // The progress, up to the target.
  std::vector<double> valueIndexes = {};  // The numbers of the mission's row; the first is its target.
  bool claimed = false;
  DateTime createdTime = {};

  static void Fields(auto& record, auto field) {
    field("id", record.id);
    field("index", record.index);
    field("valueIndexes", record.valueIndexes);
    field("claimed", record.claimed);
    field("createdTime", record.createdTime);
  }
};

// Days in a row on which all daily missions were claimed.
struct DailyMissionStreakRuntime {
  DateTime startDay = {};
  int index = 0;
  std::vector<int> claimedIndex = {};  // Days whose reward has been taken.

  bool IsEmptyStreak() const { return index == 0; }
  void StartStreak(DateTime now);
  void AddToStreak(DateTime date);
  bool IsAlreadyClaimed(int day) const;
  void ClaimStreakReward(int day) { claimedIndex.push_back(day); }
  void Clear();
  // Clears a streak that does not reach up to yesterday, and tells whether it did.
  bool StreakValidToClear(DateTime now);

  static void Fields(auto& record, auto field) {
    field("startDay", record.startDay);
    field("index", record.index);
    field("claimedIndex", record.claimedIndex);
  }
};
