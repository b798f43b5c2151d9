#pragma once

#include "engine/base/event.h"
#include "engine/scene/single.h"
#include "records/stored/date_time.h"

// The game's day, which ends at local midnight. It lives with the player's record.
class Calendar : public Component, public Single<Calendar> {
 public:
  static DateTime GetDailyResetTime();  // The last midnight.
  static TimeSpan TimeUntilReset();
  // Now, without a time zone: stored, it keeps its date wherever the player travels.
  static DateTime Stamp() { return {DateTime::Now().ticks}; }

  // The date has moved on while the game ran or was paused: once, by however many days. The daily limits have turned
  // already. A clock that was set back brings the same date again, so compare what you pay with your own stamp. One
  // that had been days ahead begins a day too: those stamps have to come back (see BringBack).
  Event<> DayBegan;

  void Awake() override;
  void Update(float seconds) override;
  void OnAppPaused(bool paused) override;

 private:
  void LookAtTheDate();

  DateTime today;
  std::chrono::sys_seconds lookedAt;
};
