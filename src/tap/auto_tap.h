#pragma once

#include "board/stats/bonus_pack.h"
#include "engine/scene/component.h"
#include "tap/tap_controller.h"

// Taps by itself, so many times a second, where its object stands.
class AutoTap : public Component {
 public:
  AutoTap(TapController& controller, double tapsPerSecond) : tapController(controller), basePerSecond(tapsPerSecond) {}
  void Update(float seconds) override;

  void SetAutoTap(bool value);
  bool IsOn() const { return isOn; }
  double TapsPerSecond() const { return basePerSecond + autoTapCountBonus.AdditiveBonus(); }

  AddictiveBonusPack autoTapCountBonus;  // Taps a second.

 private:
  Ref<TapController> tapController;
  double basePerSecond;
  bool isOn = false;
  float autoTapTimer = 0;
};
