#pragma once

#include "records/stored/date_time.h"

// Moments as milliseconds since 1970, by their reading and whatever their kind.
namespace DateTimeHelper {

using Milliseconds = std::chrono::duration<double, std::milli>;

inline constexpr DateTime EpochTime{TimeSpan(621'355'968'000'000'000), DateTime::Kind::Utc};
inline constexpr TimeSpan OneDay = std::chrono::days(1);

inline double DateTimeToMillisecond(DateTime time) { return Milliseconds(time - EpochTime).count(); }
inline DateTime MillisecondToDateTime(double millisecond) {
  return EpochTime + std::chrono::round<std::chrono::milliseconds>(Milliseconds(millisecond));
}

}  // namespace DateTimeHelper
