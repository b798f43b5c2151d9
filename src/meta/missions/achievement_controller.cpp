/*
 * Rebuilds the lifetime missions from the table and the player's record, and answers which are on
 * offer, claimed or ready to claim. `PlayerDataChanged` runs at the start and whenever the
 * player's achievements are replaced; it makes one mission per table row and links the row to it.
 * The queries read the rows through that link, so they give nothing before the first rebuild.
 */
#include "meta/missions/achievement_controller.h"

#include <algorithm>
#include <map>

#include "data/player.h"

void AchievementController::Start() {
  MissionListController::Start();
  Player().RuntimeAchievementChanged.Add(Bind(*this, &AchievementController::PlayerDataChanged));
  PlayerDataChanged();
}

void AchievementController::PlayerDataChanged() {
  RuntimesRemove();
  PlayerDataController& player = Player();
  Records& records = player.Data().achievementData;
  std::map<MissionId, const MissionRecord*> stored;
  withoutRow.clear();
  for (const auto& record : records) {
    const bool hasRow = std::ranges::any_of(achievements, [&](const auto& row) { return row.data.id == record->id; });
    if (!hasRow) withoutRow.push_back(record);
    // Of two with one id a claimed one counts, so that it is not paid again.
    if (IsUsable(*record, hasRow) && (record->claimed || !stored.contains(record->id))) {
      stored[record->id] = record.get();
    }
  }
  // Must be asked before the loop below, because `stored[...]` inserts a null entry for a missing
  // id and would make the sizes equal.
  const bool hasNewMission = stored.size() < achievements.size();

  runtimes.clear();
  for (AchievementData& row : achievements) {
    // `Id` is the mission's position in `runtimes`, which `ClaimAchievement` uses to find it
    // again.
    row.Id = static_cast<int>(runtimes.size());
    row.MyRuntime = *runtimes.emplace_back(MakeMission(row.data, row.values, stored[row.data.id]));
  }
  PutInRecord(records);
  if (hasNewMission) player.Save(records);
  AnnounceLoaded();
  RuntimesApply();
  RuntimeChanged.Raise();
}

bool AchievementController::IsOffered(const AchievementData& row) const {
  const auto isClaimed = [this](MissionId id) {
    return std::ranges::any_of(runtimes, [id](const auto& mission) { return mission->id == id && mission->claimed; });
  };
  // A row that requires nothing passes `all_of` at once, so the first tier of a chain is open from
  // the start. A required id that has no mission here keeps the row closed.
  return row.MyRuntime && !row.MyRuntime->claimed && std::ranges::all_of(row.requiredClaimed, isClaimed);
}

AchievementController::Rows AchievementController::GetTryingMissions() const {
  Rows offered;
  for (const AchievementData& row : achievements) {
    if (IsOffered(row)) offered.push_back(&row);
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

// Asked after every kill, so the cheap question comes first.
int AchievementController::ClaimableCount() const {
  return static_cast<int>(std::ranges::count_if(achievements, [this](const AchievementData& row) {
    return row.MyRuntime && row.MyRuntime->Completed() && IsOffered(row);
  }));
}

void AchievementController::ClaimAchievement(int id) {
  // An `id` outside the list throws std::out_of_range.
  runtimes.at(static_cast<size_t>(id))->ClaimThis({});
  PlayerDataController& player = Player();
  player.Save(player.Data().achievementData);
  RuntimeChanged.Raise();
}
