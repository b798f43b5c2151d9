#include "records/stored/mission_records.h"

#include <algorithm>

void DailyMissionStreakRuntime::StartStreak(DateTime now) {
  startDay = now;
  index = 1;
}

void DailyMissionStreakRuntime::AddToStreak(DateTime date) {
  if (IsEmptyStreak()) return StartStreak(date);
  ++index;
}

bool DailyMissionStreakRuntime::IsAlreadyClaimed(int day) const { return std::ranges::count(claimedIndex, day) > 0; }

void DailyMissionStreakRuntime::Clear() {
  index = 0;
  claimedIndex.clear();
}

bool DailyMissionStreakRuntime::StreakValidToClear(DateTime now) {
  const auto daysSinceStart = std::chrono::floor<std::chrono::days>(now - startDay.Midnight()).count();
  if (IsEmptyStreak() || daysSinceStart <= index) return false;
  Clear();
  return true;
}
