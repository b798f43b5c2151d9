#include "modes/hud/brains_ui.h"

#include "board/drops/brains.h"
#include "core/animated/incrementing_number_text.h"
#include "core/animated/motion.h"
#include "core/shell/wx_localization.h"
#include "engine/base/format.h"
#include "engine/text/label.h"
#include "engine/widgets/button.h"
#include "engine/widgets/slider.h"
#include "modes/battle/gameplay_pve.h"

BrainsUI::BrainsUI(GameplayPVE& battle, Parts p) : mode(battle), parts(std::move(p)) {}

void BrainsUI::Awake() {
  mode->BrainsChanged.Add(Bind(*this, &BrainsUI::Refresh));
  mode->Parts().brains->Collector().CollectedBulk.Add(Bind(*this, &BrainsUI::StrawGuyDoSuck));
  WxLocalization::LanguageChanged().Add(Bind(*this, &BrainsUI::Refresh));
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
  const Number& brains = mode->GetCurrentBrainsCount();
  parts.count->SetText(brains);
  parts.price->SetText(Format(WxLocalization::GetValue("Battle/next_level"), mode->TargetValue()));
  parts.level->SetText(Format(WxLocalization::GetValue("Battle/level"), mode->CurrentShareLevel()));
  parts.progress->SetQuietly(std::min(1.f, (brains / mode->TargetValue()).ToFloat()));
  const int levels = mode->LevelBoostAvailable() ? mode->LevelBoostAvailableCount().jumpIndex : 0;
  parts.gain->SetText(levels > 0 ? "+" + std::to_string(levels) : "");
  UpdateMaxIndicator(levels > 0);
}
