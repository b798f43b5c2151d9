#include "tap/quick_tap_invoke.h"

constexpr float QuickTapWindow = 0.422f;  // Seconds.

void QuickTapInvoke::OnPointerDown(const PointerEvent&) {
  const bool isSecond = quickTapActive;
  quickTapActive = !isSecond;
  quickTapTimer = 0;
  if (isSecond) OnQuickTap.Raise();
}

void QuickTapInvoke::Update(float seconds) {
  quickTapTimer += seconds;
  if (quickTapTimer > QuickTapWindow) quickTapActive = false;
}
