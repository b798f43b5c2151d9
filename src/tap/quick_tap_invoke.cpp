#include "tap/quick_tap_invoke.h"

constexpr float QuickTapWindow = 0.422f;  // Seconds.

void QuickTapInvoke::OnPointerDown(const PointerEvent&) {
  if (!QuickTapAvailable()) return StartQuickTap();
  StopQuickTap();
  OnQuickTap.Raise();
}

void QuickTapInvoke::Update(float seconds) {
  if (quickTapActive) quickTapTimer += seconds;
}

void QuickTapInvoke::StartQuickTap() {
  quickTapActive = true;
  quickTapTimer = 0;
}

void QuickTapInvoke::StopQuickTap() { quickTapActive = false; }

bool QuickTapInvoke::QuickTapAvailable() const { return quickTapActive && quickTapTimer < QuickTapWindow; }
