#pragma once

#include <chrono>

// The two clocks that go on whatever the frames do. A test or a headless run steps them by hand.
class Clock {
 public:
  static Clock& Get();

  // Seconds since some moment in the past; never set back.
  double Monotonic() const;
  // The wall clock. The player may set it to anything.
  std::chrono::system_clock::time_point Wall() const;

  // Seconds since the computer was started, its sleep included. Never stopped.
  static double Uptime();

  // From now on both clocks stand still between calls of Advance.
  void StopAt(std::chrono::system_clock::time_point wall);
  void Advance(double seconds);
  void Release() { stopped = false; }
  bool IsStopped() const { return stopped; }

 private:
  bool stopped = false;
  double stoppedMonotonic = 0;
  std::chrono::system_clock::time_point stoppedWall;
};
