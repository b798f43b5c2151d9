#include "tap/auto_tap.h"

#include "tap/tap_controller.h"

void AutoTap::SetAutoTap(bool value) {
  autoTapTimer = 0;
  isOn = value;
}

// At most one tap a frame. What is left of the time counts for the next one.
void AutoTap::Update(float seconds) {
  if (!isOn || TapsPerSecond() <= 0) return;
  autoTapTimer += seconds;
  const auto timePerTap = static_cast<float>(1 / TapsPerSecond());
  if (autoTapTimer < timePerTap) return;
  autoTapTimer -= timePerTap;
  tapController->AutoTap(node.WorldPosition());
}
