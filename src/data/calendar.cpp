/*
 * Watches for a new local day: Update looks at the date once per wall-clock second, OnAppPaused at
 * once on return, and both end in LookAtTheDate.
 */
#include "data/calendar.h"

#include <utility>

#include "engine/system/clock.h"

DateTime Calendar::GetDailyResetTime() { return DateTime::Now().Midnight(); }

TimeSpan Calendar::TimeUntilReset() {
  const DateTime now = DateTime::Now();
  return now.Midnight() + std::chrono::days(1) - now;
}

void Calendar::Awake() {
  if (BecomeInstance(*this)) today = GetDailyResetTime();
}

// Local time is too dear to reckon in every frame.
void Calendar::Update(float) {
  const auto second = std::chrono::floor<std::chrono::seconds>(Clock::Get().Wall());
  if (std::exchange(lookedAt, second) != second) LookAtTheDate();
}

void Calendar::OnAppPaused(bool paused) {
  if (!paused) LookAtTheDate();
}

void Calendar::LookAtTheDate() {
  const DateTime before = std::exchange(today, GetDailyResetTime());
  // today is already replaced here, so the same change cannot raise the event twice.
  if (today > before || before - today > AJourney) DayBegan.Raise();
}
