#include "records/stored/date_time.h"

#include <ctime>

#include "engine/base/read_number.h"
#include "engine/system/clock.h"
#include "records/stored/date_time_helper.h"

namespace {

using std::chrono::floor;
using std::chrono::seconds;

constexpr TimeSpan UnixEpoch = DateTimeHelper::EpochTime.ticks;
constexpr TimeSpan EndOfCalendar{3'155'378'976'000'000'000};  // The first midnight of year 10000.
constexpr uint64_t KindUnit = uint64_t{1} << 62;

TimeSpan OffsetAtInstant(TimeSpan utc) {
  const time_t instant = floor<seconds>(utc - UnixEpoch).count();
  tm local{};
  localtime_r(&instant, &local);
  return seconds(local.tm_gmtoff);
}

TimeSpan OffsetAtReading(TimeSpan local) {
  const time_t reading = floor<seconds>(local - UnixEpoch).count();
  tm fields{};
  gmtime_r(&reading, &fields);
  fields.tm_isdst = -1;
  return seconds(reading - mktime(&fields));
}

}  // namespace

DateTime DateTime::Now() { return Local(Clock::Get().Wall()); }

DateTime DateTime::Local(std::chrono::system_clock::time_point moment) {
  const TimeSpan utc = UnixEpoch + floor<TimeSpan>(moment.time_since_epoch());
  return {utc + OffsetAtInstant(utc), Kind::Local};
}

std::string DateTime::ToString() const {
  const time_t reading = floor<seconds>(ticks - UnixEpoch).count();
  tm fields{};
  gmtime_r(&reading, &fields);
  char text[32];
  return {text, strftime(text, sizeof text, "%Y-%m-%d %H:%M:%S", &fields)};
}

std::optional<DateTime> DateTime::Parse(const std::string& text) {
  tm fields{};
  const auto matches = [&](const char* form) { return strptime(text.c_str(), form, &fields) != nullptr; };
  if (!matches("%Y-%m-%d %H:%M:%S") && !matches("%Y-%m-%dT%H:%M:%S")) return std::nullopt;
  return DateTime{UnixEpoch + seconds(timegm(&fields))};
}

std::chrono::year_month_day DateTime::Date() const {
  return std::chrono::sys_days(floor<std::chrono::days>(ticks - UnixEpoch));
}

bool BringBack(DateTime& stamp, TimeSpan allowed, DateTime now) {
  if (stamp <= now + allowed) return false;
  stamp.ticks = now.ticks;
  return true;
}

bool BringBackEnd(DateTime& end, TimeSpan length) {
  DateTime start = end - length;
  if (!BringBack(start)) return false;
  end = start + length;
  return true;
}

std::string PackDateTime(DateTime time) {
  TimeSpan ticks = time.ticks;
  if (time.kind == DateTime::Kind::Local) ticks -= OffsetAtReading(ticks);
  const uint64_t packed = static_cast<uint64_t>(ticks.count()) % KindUnit + static_cast<uint64_t>(time.kind) * KindUnit;
  return std::to_string(static_cast<int64_t>(packed));
}

std::optional<DateTime> UnpackDateTime(std::string_view text) {
  const std::optional<int64_t> number = ReadNumber<int64_t>(text);
  if (!number) return std::nullopt;
  const uint64_t packed = static_cast<uint64_t>(*number);
  DateTime time{TimeSpan(packed % KindUnit)};
  if (*number >= 0) {
    time.kind = static_cast<DateTime::Kind>(packed / KindUnit);
  } else {
    time.kind = DateTime::Kind::Local;
    // Instants just before year 1 have wrapped around: its first hours, east of Greenwich.
    if (time.ticks > TimeSpan(KindUnit) - DateTimeHelper::OneDay) time.ticks -= TimeSpan(KindUnit);
    time.ticks += OffsetAtInstant(time.ticks);
    if (time.ticks < TimeSpan::zero()) time.ticks += DateTimeHelper::OneDay;
  }
  if (time.ticks >= EndOfCalendar) return std::nullopt;
  return time;
}
