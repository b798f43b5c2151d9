#pragma once

#include "engine/input/long_press.h"

// Clicks the button of its node again and again while that is held, faster and faster: for levels that are bought by
// the hundred.
class HoldToRepeat : public LongPress {
 public:
  void Awake() override;

 private:
  void Begin() { StartRoutine(Repeat()); }
  Routine Repeat();
};
