#include "modes/hud/boss_timer_ui.h"

#include <cmath>

#include "core/animated/motion.h"
#include "core/texts/wx_localization.h"
#include "engine/base/format.h"
#include "engine/text/label.h"
#include "engine/widgets/slider.h"

namespace {
constexpr int LastSeconds = 5;  // From here on the clock is in a hurry.
}

void BossTimerUI::SetAdditionalTimerFill(float share) {
  parts.body->SetShown(share > 0);
  if (share > 0) parts.fill->SetQuietly(share);
}

void BossTimerUI::SetSecondsLeft(float seconds) {
  const int left = static_cast<int>(std::ceil(seconds));
  if (std::exchange(shownSeconds, left) == left) return;
  parts.seconds->SetText(Format(WxLocalization::GetValue("Battle/seconds"), left));
  parts.seconds->style.colour = left <= LastSeconds ? parts.hurried : parts.calm;
  if (left <= LastSeconds) parts.clock->Do(1.35f, 0.4f);
}
