#pragma once

#include "engine/base/event.h"
#include "engine/input/pointer.h"

// Tells when its object is pressed twice in quick succession.
class QuickTapInvoke : public PointerTarget {
 public:
  void OnPointerDown(const PointerEvent&) override;
  void Update(float seconds) override;
  void OnShown() override { StopQuickTap(); }

  void StartQuickTap();  // As after a first press.
  void StopQuickTap();
  bool QuickTapAvailable() const;  // A press would be the second one.

  Event<> OnQuickTap;

 private:
  bool quickTapActive = false;
  float quickTapTimer = 0;
};
