#pragma once

#include <algorithm>

#include "records/stored/date_time.h"

// A season lasts for a month of the calendar. The first was January 2026.
inline int ArenaSeasonAt(DateTime time) {
  const std::chrono::year_month_day date = time.Date();
  const auto passed = date.year() / date.month() - std::chrono::year(2026) / std::chrono::January;
  return std::max(1, static_cast<int>(passed.count()) + 1);
}
