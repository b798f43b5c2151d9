#pragma once

#include "tap/auto_tap.h"

namespace devtools {

// Switches the slingshot's automatic taps.
class TapTest : public Component {
 public:
  explicit TapTest(AutoTap& tapper) : autoTapper(tapper) {}

  void ToggleAutoTap() {
    autoTap = !autoTap;
    autoTapper->SetAutoTap(autoTap);
  }

 private:
  Ref<AutoTap> autoTapper;
  bool autoTap = false;
};

}  // namespace devtools
