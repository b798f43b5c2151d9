#include "modes/hud/brains_ui.h"

#include "board/drops/brains.h"
#include "core/animated/incrementing_number_text.h"
#include "core/animated/motion.h"
#include "core/texts/wx_localization.h"
#include "engine/base/format.h"
#include "engine/text/label.h"
#include "engine/widgets/button.h"
#include "engine/widgets/slider.h"
#include "modes/battle/gameplay_pve.h"

BrainsUI::BrainsUI(GameplayPVE& battle, Parts p) : mode(battle), parts(std::move(p)) {}

void BrainsUI::Awake() {
  mode->Parts().brains->Collector().CollectedBulk.Add(Bind(*this, &BrainsUI::StrawGuyDoSuck));
  WxLocalization::LanguageChanged().Add(Bind(*this, &BrainsUI::Refresh));
}

void BrainsUI::SetCurrentValue(const Number& brains) {
  currentValue = brains;
  Refresh();
}

void BrainsUI::SetTargetValue(const Number& price) {
  targetValue = price;
  Refresh();
}

void BrainsUI::SetCurrentLevel(int value) {
  level = value;
  Refresh();
}

void BrainsUI::SetLevelInfoButtonClickable(bool clickable) { btnOpenLevelInfo->SetInteractable(clickable); }

void BrainsUI::UpdateMaxIndicator(bool active) {
  parts.glow->SetShown(active);
  parts.beckon->SetOn(active);
}

void BrainsUI::StrawGuyDoSuck() {
  parts.brain->Do(1.25f);
  parts.strawGuy->Do(1.2f);
}

void BrainsUI::Refresh() {
  if (targetValue.IsZero()) return;  // The mode has not started yet.
  parts.count->SetText(currentValue);
  parts.price->SetText(Format(WxLocalization::GetValue("Battle/next_level"), targetValue));
  parts.level->SetText(Format(WxLocalization::GetValue("Battle/level"), level));
  parts.progress->SetQuietly(std::min(1.f, (currentValue / targetValue).ToFloat()));
  const int levels = mode->LevelBoostAvailable() ? mode->LevelBoostAvailableCount().jumpIndex : 0;
  parts.gain->SetText(levels > 0 ? "+" + std::to_string(levels) : "");
  UpdateMaxIndicator(levels > 0);
}
