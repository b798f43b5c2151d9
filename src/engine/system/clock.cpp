#include "engine/system/clock.h"

#include <ctime>

Clock& Clock::Get() {
  static Clock clock;
  return clock;
}

double Clock::Monotonic() const {
  if (stopped) return stoppedMonotonic;
  return std::chrono::duration<double>(std::chrono::steady_clock::now().time_since_epoch()).count();
}

std::chrono::system_clock::time_point Clock::Wall() const {
  return stopped ? stoppedWall : std::chrono::system_clock::now();
}

double Clock::Uptime() {
  timespec time{};
  clock_gettime(CLOCK_BOOTTIME, &time);
  return static_cast<double>(time.tv_sec) + static_cast<double>(time.tv_nsec) / 1e9;
}

void Clock::StopAt(std::chrono::system_clock::time_point wall) {
  stoppedMonotonic = Monotonic();
  stoppedWall = wall;
  stopped = true;
}

void Clock::Advance(double seconds) {
  stoppedMonotonic += seconds;
  stoppedWall +=
      std::chrono::duration_cast<std::chrono::system_clock::duration>(std::chrono::duration<double>(seconds));
}
