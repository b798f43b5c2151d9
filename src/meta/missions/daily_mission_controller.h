#pragma once

#include <deque>

#include "engine/scene/single.h"
#include "meta/missions/mission_list_controller.h"

// Five missions a day, and the streak of days on which all of them were claimed. Two of a day may be alike, so they go
// by their position.
class DailyMissionController : public MissionListController, public Single<DailyMissionController> {
 public:
  explicit DailyMissionController(const SO_DailyMissionStaticData& table = DailyMissionTable()) : staticData(table) {}

  const Missions& DailyMissionRuntimes() const { return runtimes; }
  const MissionData* GetMissionData(MissionId id) const;
  bool AnyMissionNotClaimed() const;
  bool AllDailyMissionCleared() const { return !AnyMissionNotClaimed(); }
  int ClaimableCount() const;

  void ClaimDailyMission(int position);   // The caller has seen to it that it is complete.
  void RerollDailyMission(int position);  // Nothing happens with too few gems.
  // Builds the day's list from the record. A forced one is drawn anew, whatever its day.
  void UpdateDailyList(bool forceUpdate);

  const DailyMissionStreakRuntime& DailyMissionStreak() const;
  void AddToStreak(DateTime date);
  void ClaimStreakReward(int day);  // Only marks it as taken.

  const SO_DailyMissionStaticData staticData;
  Event<TimeSpan> RemainingTimeChanged;  // Once a second: until the next missions come.
  Event<> StreakRewardChanged;

  // For trying things out.
  bool completeMissionOnReceive = false;
  bool useDebugId = false;
  std::deque<MissionId> debugId;  // Drawn first. `Undefined` leaves a draw to chance.

  void Awake() override { BecomeInstance(*this); }
  void Start() override;
  void OnAppPaused(bool paused) override;

 private:
  const DailyMissionData* FindRow(MissionId id) const;
  void OnDayBegan();
  void OnRuntimeDailyMissionChanged();
  Routine TellRemainingTime();
  void RestoreMissions(const Records& records);
  const DailyMissionData* DrawRow();
  void AddDailyMission(const DailyMissionData& row, int position);
  void SavePlayerDailyMissionData();

  void CountStreakDay();
  void ClaimStreakRewardIfAny();
  void OnStreakRewardChanged();

  DateTime day;  // That the list belongs to. It lies ahead while the clock is set back.
};
