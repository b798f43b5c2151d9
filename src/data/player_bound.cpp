#include "data/player_bound.h"

#include "data/secured_player_prefs.h"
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
  // What is missing or broken reads as very old, and starts over too.
  const std::string stored = SecuredPlayerPrefs::GetString(key);
  *this = FromJson(stored, DailyBoundCount(key, resetCount)).value_or(DailyBoundCount(key, resetCount));
  // Also when that day is still to come: the clock was wrong.
  if (lastUpdated.Midnight() != DateTime::Now().Midnight()) Reset();
}

void PlayerBound::Init() {
  ForEach(*this, [](DailyBoundCount& bound) { bound.Load(); });
  SaveAll();
}

void PlayerBound::SaveAll() const {
  ForEach(*this, [](const DailyBoundCount& bound) { bound.Save(); });
}
