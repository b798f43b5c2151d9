#pragma once

#include "board/stats/bonus_pack.h"
#include "engine/scene/component.h"
#include "tap/tap_controller.h"

// Taps by itself, so many times a second, where its object stands.
class AutoTap : public Component {
 public:
  AutoTap(TapController& controller, double tapsPerSecond) : tapController(controller), basePerSecond(tapsPerSecond) {}
  void Awake() override;
  void Update(float seconds) override;

  void SetAutoTap(bool value);
  void ToggleAutoTap() { SetAutoTap(!isOn); }
  bool IsOn() const { return isOn; }
  double TapsPerSecond() const { return basePerSecond + autoTapCountBonus.AdditiveBonus(); }

  AddictiveBonusPack autoTapCountBonus;  // Taps a second.

 private:
  void UpdateTimePerTap();

  Ref<TapController> tapController;
  double basePerSecond;
  bool isOn = false;
  float timePerTap = 0;
  float autoTapTimer = 0;
};
