#pragma once

#include "engine/input/long_press.h"

// Clicks the button of its node again and again while that is held, faster and faster: for levels that are bought by
// the hundred.
class HoldToRepeat : public LongPress {
 public:
  void Awake() override;

  bool Stop();  // True when this hold has clicked before: whoever has bought that much need not be told why it ends.

 private:
  void Begin() { StartRoutine(Repeat()); }
  void OnLetGo() { (void)Stop(); }
  Routine Repeat();

  int clicks = 0;
};
