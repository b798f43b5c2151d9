/*
 * Writes spans as clock text, all by way of WholeSeconds, which drops fractions and lifts negative
 * spans to zero.
 */
#include "core/util/time_text.h"

#include <algorithm>

#include "engine/base/format.h"

namespace {

int64_t WholeSeconds(TimeSpan span) {
  // 59.9 s gives 59; -0.5 s is floored to -1 and then raised to 0.
  return std::max<int64_t>(std::chrono::floor<std::chrono::seconds>(span).count(), 0);
}

}  // namespace

std::string HoursText(TimeSpan span) {
  const int64_t seconds = WholeSeconds(span);
  return Format("{0:00}:{1:00}:{2:00}", seconds / 3600, seconds / 60 % 60, seconds % 60);
}

std::string MinutesText(TimeSpan span) {
  const int64_t seconds = WholeSeconds(span);
  return Format("{0:00}:{1:00}", seconds / 60, seconds % 60);
}

std::string CountdownText(TimeSpan span) {
  constexpr std::chrono::hours Hour{1};
  // A negative span is below an hour too, and shows as "00:00".
  return span < Hour ? MinutesText(span) : Format("{0}:{1}", span / Hour, MinutesText(span % Hour));
}
