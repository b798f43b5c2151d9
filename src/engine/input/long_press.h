#pragma once

#include "engine/input/pointer.h"

// Notices when its node is held down. May stand beside a button: a long press is then no click.
class LongPress : public PointerTarget {
 public:
  Event<> Held;
  Event<> LetGo;  // After Held.

  void OnPointerDown(const PointerEvent& e) override;
  void OnPointerUp(const PointerEvent&) override { End(); }
  void OnPointerExit(const PointerEvent&) override { End(); }
  void OnHidden() override { End(); }
  void Update(float seconds) override;

 private:
  void End();

  float elapsed = 0;
  int finger = 0;
  bool isDown = false;
  bool isHeld = false;
};
