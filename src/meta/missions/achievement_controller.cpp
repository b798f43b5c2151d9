#include "meta/missions/achievement_controller.h"

#include <algorithm>
#include <map>

#include "data/player_data_controller.h"

void AchievementController::Start() {
  MissionListController::Start();
  PlayerDataController::Instance()->RuntimeAchievementChanged.Add(
      Bind(*this, &AchievementController::PlayerDataChanged));
  PlayerDataChanged();
}

void AchievementController::PlayerDataChanged() {
  RuntimesRemove();
  PlayerDataController& player = *PlayerDataController::Instance();
  Records& records = player.Data().achievementData;
  std::map<MissionId, const MissionRecord*> stored;
  for (const auto& record : records) {
    const bool hasRow = std::ranges::any_of(achievements, [&](const auto& row) { return row.data.id == record->id; });
    // Of two with one id a claimed one counts, so that it is not paid again.
    if (IsUsable(*record, hasRow) && (record->claimed || !stored.contains(record->id))) {
      stored[record->id] = record.get();
    }
  }
  const bool hasNewMission = stored.size() < achievements.size();

  runtimes.clear();
  for (AchievementData& row : achievements) {
    row.Id = static_cast<int>(runtimes.size());
    row.MyRuntime = *runtimes.emplace_back(MakeMission(row.data, row.values, stored[row.data.id]));
  }
  PutInRecord(records);
  if (hasNewMission) player.Save(records);
  AnnounceLoaded();
  RuntimesApply();
  RuntimeChanged.Raise();
}

AchievementController::Rows AchievementController::GetTryingMissions() const {
  const Rows claimed = GetClaimedMissions();
  const auto isClaimed = [&claimed](MissionId id) {
    return std::ranges::any_of(claimed, [id](const AchievementData* row) { return row->data.id == id; });
  };
  Rows offered;
  for (const AchievementData& row : achievements) {
    const bool isOpen = row.MyRuntime && !row.MyRuntime->claimed;
    if (isOpen && std::ranges::all_of(row.requiredClaimed, isClaimed)) offered.push_back(&row);
  }
  return offered;
}

AchievementController::Rows AchievementController::GetClaimedMissions() const {
  Rows claimed;
  for (const AchievementData& row : achievements) {
    if (row.MyRuntime && row.MyRuntime->claimed) claimed.push_back(&row);
  }
  return claimed;
}

int AchievementController::ClaimableCount() const {
  const auto isComplete = [](const AchievementData* row) { return row->MyRuntime->Completed(); };
  return static_cast<int>(std::ranges::count_if(GetTryingMissions(), isComplete));
}

void AchievementController::ClaimAchievement(int id) {
  runtimes.at(static_cast<size_t>(id))->ClaimThis({});
  PlayerDataController& player = *PlayerDataController::Instance();
  player.Save(player.Data().achievementData);
  RuntimeChanged.Raise();
}
