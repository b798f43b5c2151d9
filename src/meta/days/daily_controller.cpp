#include "meta/days/daily_controller.h"

#include <algorithm>

#include "core/shell/app_debug.h"
#include "core/shell/scene_transition_controller.h"
#include "data/calendar.h"
#include "data/player.h"
#include "data/storage/secured_player_prefs.h"
#include "engine/base/log.h"
#include "meta/days/daily_reward_ui.h"

namespace {

using DateTimeHelper::EpochTime;

constexpr auto SaveEnum = DateTimeAndValueEnum::daily_login;
constexpr int FirstIndex = 0;

// The first versions had two keys of their own. Without them, the stamp is the epoch: never.
void TakeOverOldLoginTime(PlayerDataController& player) {
  constexpr double Year3000 = 3.25e13;
  constexpr const char* DayKey = "currentLoginStreak";
  constexpr int NoDay = -99;
  AppDebug::Log("playerDataController don't have daily login save. Try to check if previous save still available.");
  const double stamp = SecuredPlayerPrefs::GetFloat("loginOfTheDay");
  const DateTime time = DailyController::MillisecondToDateTime(stamp > 0 && stamp < Year3000 ? stamp : 0);
  int day = SecuredPlayerPrefs::GetInt(DayKey, NoDay);
  if (day == NoDay) {
    day = FirstIndex;
    SecuredPlayerPrefs::SetInt(DayKey, day);
    AppDebug::Log("Daily Login is fresh start.");
  } else {
    AppDebug::Log("There some daily login player prefs save : " + time.ToString() +
                  " , login streak : " + std::to_string(day));
  }
  player.SetDateTimeAndValue(SaveEnum, time, day);
}

}  // namespace

TimeSpan DailyController::GetCurrentRemainingTime() const { return Calendar::TimeUntilReset(); }

void DailyController::Init() {
  LogInfo("DailyController Init() disabledCheck()");
  if (disable) return;
  LogInfo("DailyController Init() disabledCheck - Pass");
  if (!std::exchange(initialized, true)) {
    Calendar::Instance()->DayBegan.Add(Bind(*this, &DailyController::CheckAfterSceneChange));
    StartRoutine(TellRemainingTime());
  }
  CheckAfterSceneChange();
}

Routine DailyController::TellRemainingTime() {
  while (true) {
    remainingTimeChanged.Raise(GetCurrentRemainingTime());
    co_await RealSeconds(1);
  }
}

DateTimeAndValueClass DailyController::LoadLoginTime() {
  PlayerDataController& player = Player();
  if (!player.Data().dtavDict.Has(SaveEnum)) TakeOverOldLoginTime(player);
  return *player.Data().dtavDict.Find(SaveEnum);
}

// A scene that is being left could not show the reward any more.
void DailyController::CheckAfterSceneChange() {
  SceneTransitionController::Instance()->NotifyOnTransitionEnd(Bind(*this, &DailyController::CheckNewDay));
}

// A day that cannot be shown here stays due: the next scene asks again.
void DailyController::CheckNewDay() {
  DateTimeAndValueClass last = LoadLoginTime();
  if (BringBack(last.time, AJourney)) Player().SetDateTimeAndValue(SaveEnum, last.time, last.value);
  if (disable || last.time >= Calendar::GetDailyResetTime()) return;
  const bool isFirstEver = last.time <= EpochTime;
  const bool isCycleOver = last.value < FirstIndex || last.value >= std::ssize(DailyStaticData().data) - 1;
  const int day = isFirstEver || isCycleOver ? FirstIndex : last.value + 1;
  if (!ClaimDailyLogin(day)) return;
  Player().SetDateTimeAndValue(SaveEnum, Calendar::Stamp(), day);
  if (!isFirstEver) FirstLogin.Raise();
}

bool DailyController::ClaimDailyLogin(int day) {
  const SO_DailyRewardStaticData& table = DailyStaticData();
  DailyRewardUI* currentUI = DailyRewardUI::Instance();
  if (!currentUI || day < 0 || day >= std::ssize(table.data)) return false;
  currentUI->ShowDailyLoginScreen(day);  // First: the gift is shown when the screen has been closed.
  const DailyRewardData& row = table.data[static_cast<size_t>(day)];
  table.GetAsset(row.type)->addReward(*currentUI->dislpayParent).Resolve(row);
  return true;
}
