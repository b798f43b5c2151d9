/*
 * Keeps the day's missions and the streak of finished days. `UpdateDailyList` restores the list
 * from the player's record or begins a new one, then fills the gaps with drawn missions. Claiming
 * the last open mission stores the day as due, and `CountStreakDay` later adds it to the streak,
 * pays the streak's reward and starts over after the final day. The due day is stored apart from
 * the record so that it outlives the game being closed, and it has to be counted before the list
 * is updated.
 */
#include "meta/missions/daily_mission_controller.h"

#include <algorithm>

#include "cards/rewards/gift_popup.h"
#include "core/constants/game_constant_data.h"
#include "core/texts/wx_localization.h"
#include "data/calendar.h"
#include "data/player.h"
#include "data/storage/secured_player_prefs.h"
#include "engine/base/random.h"
#include "engine/system/preferences.h"
#include "meta/missions/mission_constants.h"
#include "records/stored/text_record.h"

using GameConstantData::DailyMissionCount;

namespace {

// Targets read as numbers from the table end at 100,000,000, so this progress lies above them.
constexpr double BeyondAnyTarget = 214748364;
// The day that is finished but not yet counted: stored from its last claim until that gift has been collected.
constexpr std::string_view DueDayKey = "dms_due_day";

DailyMissionStreakRuntime& Streak() { return Player().Data().dailyMissionStreak; }

// A streak whose days lie ahead could not be missed before they have come: its last day becomes today.
bool BringStreakBack() {
  // A streak of 3 days that starts on the 10th ends on the 12th. If that end is brought back to
  // the 5th, the start moves to the 3rd and the length stays the same.
  const std::chrono::days length(Streak().index - 1);
  DateTime lastDay = Streak().startDay + length;
  if (Streak().IsEmptyStreak() || !BringBack(lastDay, AJourney)) return false;
  Streak().startDay = lastDay - length;
  return true;
}

}  // namespace

void DailyMissionController::Start() {
  MissionListController::Start();
  Player().RuntimeDailyMissionChanged.Add(Bind(*this, &DailyMissionController::OnRuntimeDailyMissionChanged));
  Calendar::Instance()->DayBegan.Add(Bind(*this, &DailyMissionController::OnDayBegan));
  // Comes before `UpdateDailyList`, which asks the streak whether it has lapsed: the finished day
  // must be in it by then.
  CountStreakDay();  // One that a power cut has left uncounted.
  UpdateDailyList(false);
  StartRoutine(TellRemainingTime());
}

Routine DailyMissionController::TellRemainingTime() {
  while (true) {
    // Raised before the wait, so that listeners needn't wait a second for the first value.
    RemainingTimeChanged.Raise(Calendar::TimeUntilReset());
    co_await RealSeconds(1);
  }
}

// A finished day counts even if its last gift is still on the screen when the day, or the game, ends.
void DailyMissionController::OnAppPaused(bool paused) {
  if (paused) CountStreakDay();
}

void DailyMissionController::OnDayBegan() {
  // The same order as in `Start`: first the finished day, then the new list.
  CountStreakDay();
  UpdateDailyList(false);
}

void DailyMissionController::OnRuntimeDailyMissionChanged() { UpdateDailyList(false); }

// --- The day's list

void DailyMissionController::UpdateDailyList(bool forceUpdate) {
  RuntimesRemove();
  runtimes.clear();
  withoutRow.clear();
  Records& records = Player().Data().dailyMission;
  bool wasAhead = false;
  // `|=` evaluates its right side each time, so all records are brought back. With `||` the loop
  // would stop correcting after the first one.
  for (const auto& record : records) wasAhead |= BringBack(record->createdTime, AJourney);
  // The first record speaks for the whole list, since its missions share one `createdTime`. If the
  // reset time is 05:00 today, a list stamped 06:10 goes on and one stamped 04:50 is replaced.
  const bool goesOn = !forceUpdate && !records.empty() && records[0]->createdTime >= Calendar::GetDailyResetTime();
  day = goesOn ? records[0]->createdTime : Calendar::Stamp();
  if (goesOn) RestoreMissions(records);
  // Only the restored missions are applied here. Drawn ones are applied in `AddDailyMission`, so
  // this has to come before the draw or they would be applied twice.
  RuntimesApply();

  // Records without a row still take up a place: with 5 a day, 3 restored and 1 without a row, one
  // mission is drawn.
  const int missing = DailyMissionCount - static_cast<int>(runtimes.size() + withoutRow.size());
  for (int i = 0; i < missing; ++i) {
    if (const DailyMissionData* row = DrawRow()) AddDailyMission(*row, 0);
  }
  if (missing > 0 || wasAhead) {
    SavePlayerDailyMissionData();
  } else {
    // Nothing new was drawn or corrected, so the record takes over the rebuilt missions without
    // being saved.
    PutInRecord(records);
  }
  const bool wasStreakAhead = BringStreakBack();
  if (Streak().StreakValidToClear(DateTime::Now()) || wasStreakAhead) OnStreakRewardChanged();
  AnnounceLoaded();
  RuntimeChanged.Raise();
}

// Sorts the stored missions into those that can go on and those whose row is gone from the table
// while their id still belongs to the daily pool. The latter are kept aside in `withoutRow`.
// Others are dropped, and their places are drawn anew.
void DailyMissionController::RestoreMissions(const Records& records) {
  for (const auto& record : records) {
    if (runtimes.size() + withoutRow.size() == DailyMissionCount) return;
    const DailyMissionData* row = FindRow(record->id);
    // `IsUsable` has to turn down a record without a row, as `row` is dereferenced next.
    if (IsUsable(*record, row)) {
      runtimes.push_back(MakeMission(row->data, row->values, record.get()));
    } else if (!row && std::ranges::count(MissionConstants::DailyMissionPool(), record->id) > 0) {
      withoutRow.push_back(record);
    }
  }
}

// None only with a table that has nothing for this player.
const DailyMissionData* DailyMissionController::DrawRow() {
  if (useDebugId && !debugId.empty()) {
    const DailyMissionData* wanted = FindRow(debugId.front());
    // A wanted id is used up even if it has no row; the draw is then left to chance.
    debugId.pop_front();
    if (wanted) return wanted;
  }
  std::vector<const DailyMissionData*> open;
  for (const MissionId id : MissionConstants::DailyMissionPool()) {
    const DailyMissionData* row = FindRow(id);
    // A row with a `minEndlessIndex` of 1 is open at a best index of 0, one with 11 from 10 on.
    // Missions already in the list are not excluded, so a day can hold the same one twice.
    if (row && row->minEndlessIndex - 1 <= Player().Data().maxEndlessIndex) open.push_back(row);
  }
  return open.empty() ? nullptr : Random::Game().Pick(open);
}

void DailyMissionController::AddDailyMission(const DailyMissionData& row, int position) {
  const std::shared_ptr<MissionRuntime> mission = MakeMission(row.data, row.values, nullptr);
  // Takes the day of the list and not the present moment, so that a rerolled mission still belongs
  // to the same day as its neighbours.
  mission->createdTime = day;
  mission->InitCreated();
  mission->Apply();
  if (completeMissionOnReceive) mission->index = BeyondAnyTarget;
  runtimes.insert(runtimes.begin() + position, mission);
}

void DailyMissionController::SavePlayerDailyMissionData() {
  PutInRecord(Player().Data().dailyMission);
  Player().Save(Player().Data().dailyMission);
}

// The pointer leads into `staticData`, which is const, and stays valid as long as the controller
// does.
const DailyMissionData* DailyMissionController::FindRow(MissionId id) const {
  const auto row = std::ranges::find(staticData.data, id, [](const DailyMissionData& r) { return r.data.id; });
  return row == staticData.data.end() ? nullptr : &*row;
}

const MissionData* DailyMissionController::GetMissionData(MissionId id) const {
  const DailyMissionData* row = FindRow(id);
  return row ? &row->data : nullptr;
}

bool DailyMissionController::AnyMissionNotClaimed() const {
  return std::ranges::any_of(runtimes, [](const auto& mission) { return !mission->claimed; });
}

int DailyMissionController::ClaimableCount() const {
  const auto isClaimable = [](const auto& mission) { return mission->Completed() && !mission->claimed; };
  return static_cast<int>(std::ranges::count_if(runtimes, isClaimable));
}

void DailyMissionController::RerollDailyMission(int position) {
  if (position < 0 || position >= std::ssize(runtimes)) return;
  // Drawn before the gems are taken, so that nobody pays when there is nothing to draw. If the
  // payment fails, the list is still untouched.
  const DailyMissionData* row = DrawRow();
  if (!row || Player().AddToGem(-staticData.rerollCost) != AdditionOperationResult::Success) return;
  // The old mission is detached before it leaves the list, and the new one takes its position.
  runtimes[static_cast<size_t>(position)]->Remove();
  runtimes.erase(runtimes.begin() + position);
  AddDailyMission(*row, position);
  SavePlayerDailyMissionData();
  RuntimeChanged.Raise();
}

void DailyMissionController::ClaimDailyMission(int position) {
  // Asked before the claim: only the step from an open mission to none makes the day due, so a
  // claim in a finished list can't do it again.
  const bool wasAnyOpen = AnyMissionNotClaimed();
  runtimes.at(static_cast<size_t>(position))->ClaimThis(Bind(*this, &DailyMissionController::CountStreakDay));
  // A mission that is out of sight may come back today: claimed then, it would count the day a second time.
  const bool isDayDone = AllDailyMissionCleared() && std::ranges::all_of(withoutRow, &MissionRecord::claimed);
  if (wasAnyOpen && isDayDone) SecuredPlayerPrefs::SetString(DueDayKey, ToText(day));
  SavePlayerDailyMissionData();
  RuntimeChanged.Raise();
}

// --- The streak

const DailyMissionStreakRuntime& DailyMissionController::DailyMissionStreak() const { return Streak(); }
void DailyMissionController::AddToStreak(DateTime date) { Streak().AddToStreak(date); }
void DailyMissionController::ClaimStreakReward(int streakDay) { Streak().ClaimStreakReward(streakDay); }

void DailyMissionController::CountStreakDay() {
  DateTime dueDay;
  if (!ReadText(SecuredPlayerPrefs::GetString(DueDayKey), dueDay)) return;
  // Deleted before the day is added. The gift's callback, a pause and a new day all lead here, and
  // whichever comes later finds no due day and returns.
  Preferences::Get().Delete(DueDayKey);
  AddToStreak(dueDay);
  ClaimStreakRewardIfAny();
  // The rows rise by day, so the last one ends the streak. Clearing must wait until the reward has
  // been looked up, because that goes by the streak's index.
  const int streakFinalId = staticData.streakData.empty() ? 0 : staticData.streakData.back().index;
  if (Streak().index >= streakFinalId) Streak().Clear();
  OnStreakRewardChanged();
}

void DailyMissionController::ClaimStreakRewardIfAny() {
  const auto row = std::ranges::find(staticData.streakData, Streak().index, &DailyMissionStreakData::index);
  // Only a day with a row of its own pays. With rows for days 1, 3 and 7, a streak of 2 brings
  // nothing.
  if (row == staticData.streakData.end() || Streak().IsAlreadyClaimed(row->index)) return;
  if (row->reward.kind == RewardKind::Gem)
    GiftPopup::Give(row->reward, WxLocalization::GetValue("Missions/streak_reward"));
  // Marks the day whatever the kind of its reward, though only gems are handed over above.
  ClaimStreakReward(row->index);
}

void DailyMissionController::OnStreakRewardChanged() {
  Player().Save(Streak());
  StreakRewardChanged.Raise();
}
