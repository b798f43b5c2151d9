#include "data/player_bound.h"

#include "data/calendar.h"
#include "data/storage/secured_player_prefs.h"
#include "engine/system/preferences.h"
#include "records/stored/text_record.h"

void DailyBoundCount::SetValue(int value) {
  count = value;
  lastUpdated = DateTime::Now();
}

void DailyBoundCount::Save() const {
  SecuredPlayerPrefs::SetString(key, ToJson(*this));
  Preferences::Get().Save();
}

void DailyBoundCount::Load() {
  // What is missing or broken reads as very old.
  const std::string stored = SecuredPlayerPrefs::GetString(key);
  *this = FromJson(stored, DailyBoundCount(key, resetCount)).value_or(DailyBoundCount(key, resetCount));
}

void PlayerBound::Init() {
  ForEach(*this, [](DailyBoundCount& bound) { bound.Load(); });
  ApplyDailyReset();
}

// A count from a later day is kept: turning the clock back brings no new limits.
void PlayerBound::ApplyDailyReset() {
  ForEach(*this, [midnight = Calendar::GetDailyResetTime()](DailyBoundCount& bound) {
    BringBack(bound.lastUpdated, AJourney);
    if (bound.lastUpdated < midnight) bound.Reset();
  });
  SaveAll();
}

DateTime PlayerBound::LastDay() const {
  DateTime last;
  ForEach(*this, [&last](const DailyBoundCount& bound) { last = std::max(last, bound.lastUpdated); });
  return last;
}

void PlayerBound::SaveAll() const {
  ForEach(*this, [](const DailyBoundCount& bound) { bound.Save(); });
}
