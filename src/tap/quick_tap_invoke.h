#pragma once

#include "engine/base/event.h"
#include "engine/input/pointer.h"

// Tells when its object is pressed twice in quick succession.
class QuickTapInvoke : public PointerTarget {
 public:
  void OnPointerDown(const PointerEvent&) override;
  void Update(float seconds) override;
  void OnShown() override { quickTapActive = false; }

  Event<> OnQuickTap;

 private:
  bool quickTapActive = false;  // After a first press.
  float quickTapTimer = 0;
};
