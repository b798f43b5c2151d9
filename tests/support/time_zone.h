#pragma once

#include <cstdlib>
#include <ctime>

// Sets the machine's time zone for one test.
class TimeZone {
 public:
  explicit TimeZone(const char* name) { Set(name); }
  ~TimeZone() {
    unsetenv("TZ");
    tzset();
  }
  void Set(const char* name) {
    setenv("TZ", name, 1);
    tzset();
  }
};
