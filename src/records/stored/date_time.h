#pragma once

#include <chrono>
#include <cstdint>
#include <optional>
#include <string>
#include <string_view>

// Spans and moments are counted in steps of 100 nanoseconds.
using TimeSpan = std::chrono::duration<int64_t, std::ratio<1, 10'000'000>>;

// What a calendar and a clock on the wall show, counted from the first midnight of year 1. Two moments compare by that
// reading alone, whatever their kind.
struct DateTime {
  enum class Kind { Unspecified, Utc, Local };

  TimeSpan ticks{};
  Kind kind = Kind::Unspecified;

  // The player's clock and time zone.
  static DateTime Now();
  static DateTime Local(std::chrono::system_clock::time_point moment);

  DateTime Midnight() const { return {std::chrono::floor<std::chrono::days>(ticks)}; }
  std::chrono::year_month_day Date() const;
  std::string ToString() const;                                   // "2026-12-26 18:30:00"
  static std::optional<DateTime> Parse(const std::string& text);  // The same, or with a "T" for the blank.

  friend DateTime operator+(DateTime time, TimeSpan span) { return {time.ticks + span, time.kind}; }
  friend DateTime operator-(DateTime time, TimeSpan span) { return {time.ticks - span, time.kind}; }
  friend TimeSpan operator-(DateTime a, DateTime b) { return a.ticks - b.ticks; }
  friend bool operator==(DateTime a, DateTime b) { return a.ticks == b.ticks; }
  friend auto operator<=>(DateTime a, DateTime b) { return a.ticks <=> b.ticks; }
};

// A clock that was ahead leaves moments that lie ahead too, and what waits for them would wait until that date. A stamp
// that lies further ahead than `allowed` becomes now. True when it did: store it, or it lies ahead again tomorrow.
bool BringBack(DateTime& stamp, TimeSpan allowed = {}, DateTime now = DateTime::Now());
// The same for the end of something that lasts so long.
bool BringBackEnd(DateTime& end, TimeSpan length);
// For stamps of which only the date counts: a journey to the west can put them ahead by up to this much.
inline constexpr std::chrono::days AJourney{1};

// The stored form: a decimal number that holds the kind in its two top bits. A local moment is stored as its instant,
// so that it reads right after a journey to another time zone.
std::string PackDateTime(DateTime time);
std::optional<DateTime> UnpackDateTime(std::string_view text);
