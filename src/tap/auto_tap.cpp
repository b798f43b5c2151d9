#include "tap/auto_tap.h"

#include <limits>

#include "tap/tap_controller.h"

void AutoTap::Awake() {
  autoTapCountBonus.OnModified.Add(Bind(*this, &AutoTap::UpdateTimePerTap));
  UpdateTimePerTap();
}

void AutoTap::UpdateTimePerTap() {
  const double rate = TapsPerSecond();
  timePerTap = rate > 0 ? static_cast<float>(1 / rate) : std::numeric_limits<float>::infinity();
}

void AutoTap::SetAutoTap(bool value) {
  autoTapTimer = 0;
  isOn = value;
}

// At most one tap a frame. What is left of the time counts for the next one.
void AutoTap::Update(float seconds) {
  if (!isOn) return;
  autoTapTimer += seconds;
  if (autoTapTimer < timePerTap) return;
  autoTapTimer -= timePerTap;
  tapController->TapHere(node.WorldPosition(), true);
}
