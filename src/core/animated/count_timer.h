#pragma once

#include "engine/text/label.h"

struct CountSeconds {
  float defaultDuration = 0.5f;
  float addonDuration = 0.2f;  // More when another value arrives during a count, up to twice the default in all.
};

// The time in which a text counts to a new value.
class CountTimer {
 public:
  explicit CountTimer(const CountSeconds& s) : seconds(s) {}

  // False when a count is running already: that one takes longer now.
  bool Start();
  bool IsRunning() const { return isRunning; }
  // False when the count has ended.
  bool Advance(float frameSeconds);
  float Progress() const { return currentTime / currentDuration; }

 private:
  CountSeconds seconds;
  float currentTime = 0, currentDuration = 0;
  bool isRunning = false;
};

// Where a text on this node counts. None is an error and logged.
Label* FindLabelToCountIn(const Node& node);
