#include "engine/input/long_press.h"

#include "engine/input/input.h"

void LongPress::OnPointerDown(const PointerEvent& e) {
  isDown = true;
  finger = e.finger;
  elapsed = 0;
}

void LongPress::Update(float seconds) {
  constexpr float SecondsToHold = 0.4f;
  if (!isDown || isHeld) return;
  elapsed += seconds;
  if (elapsed < SecondsToHold) return;
  isHeld = true;
  Input::Get().CancelClick(finger);
  Held.Raise();
}

void LongPress::End() {
  isDown = false;
  if (std::exchange(isHeld, false)) LetGo.Raise();
}
