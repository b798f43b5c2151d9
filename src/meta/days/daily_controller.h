#pragma once

#include "engine/base/event.h"
#include "engine/scene/single.h"
#include "meta/days/daily_reward.h"
#include "records/stored/date_time_and_value.h"
#include "records/stored/date_time_helper.h"

// Gives one reward on each day on which the game is played, from a cycle that goes on where it stopped.
class DailyController : public Component, public Single<DailyController> {
 public:
  // When a scene stands: pays today's reward if that is due. From the first call on, midnight does so too.
  void Init();
  // Gives and shows a day of the cycle, from 0. False when the scene has no screen for it, or the cycle no such day.
  bool ClaimDailyLogin(int day);

  int CurrentLoginStreak() const { return LoadLoginTime().value; }  // The day of the cycle that was paid last.
  TimeSpan GetCurrentRemainingTime() const;
  const SO_DailyRewardStaticData& DailyStaticData() const { return DailyRewardTable(); }

  // Since 1970, as the first versions kept their stamp.
  static double DateTimeToMillisecond(DateTime time) { return DateTimeHelper::DateTimeToMillisecond(time); }
  static DateTime MillisecondToDateTime(double count) { return DateTimeHelper::MillisecondToDateTime(count); }

  static inline Event<> FirstLogin;                    // A new day has been paid; not the very first.
  static inline Event<TimeSpan> remainingTimeChanged;  // Once a second: until midnight.
  static inline bool disable = false;                  // Switches all of it off.

  void Awake() override { BecomeInstance(*this); }

 private:
  static DateTimeAndValueClass LoadLoginTime();
  void CheckAfterSceneChange();
  void CheckNewDay();
  Routine TellRemainingTime();

  bool initialized = false;
};
