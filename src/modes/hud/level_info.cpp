#include "modes/hud/level_info.h"

#include "core/animated/incrementing_number_text.h"
#include "core/animated/incrementing_text.h"
#include "core/animated/motion.h"
#include "core/texts/short_number.h"
#include "core/texts/wx_localization.h"
#include "data/player.h"
#include "engine/base/format.h"
#include "engine/text/label.h"
#include "engine/widgets/button.h"
#include "engine/widgets/slider.h"
#include "modes/battle/gameplay_pve.h"
#include "modes/hud/battle_sheet.h"
#include "modes/hud/endless_stats.h"
#include "tap/tap_controller.h"

namespace {

constexpr float StatsInterval = 0.5f;  // The sums over the board need not be new in every frame.

std::string WholePercent(double percent) {
  constexpr double Long = 100'000;  // For its row.
  return percent < Long ? std::to_string(WholePart(percent)) : ShortNumber(percent);
}

}  // namespace

LevelInfo::LevelInfo(GameplayPVE& battle, BattleSheet& page) : btnClose(page.btnClose), mode(battle), sheet(page) {}

void LevelInfo::Awake() {
  sheet->Opened.Add(Bind(*this, &LevelInfo::OnOpened));
  mode->Parts().tap->TapStatsModified.Add(Bind(*this, &LevelInfo::OnTapStatsModified));
}

void LevelInfo::Update(float seconds) {
  if (!IsSeen()) return;
  statsTimer += seconds;
  if (statsTimer >= StatsInterval) ShowBoardStats();
}

void LevelInfo::OpenThis() { sheet->OnOpened(); }

void LevelInfo::CloseThis() { sheet->OnClosed(); }

bool LevelInfo::IsSeen() const { return sheet->root->IsShown(); }

void LevelInfo::OnOpened() {
  OnBrainsValueModified();
  UpdateLevelBoostInfo();
  OnTapStatsModified();
  ShowBoardStats();
  UIOpened.Raise();
}

void LevelInfo::Buy(LevelBoostType type, int levels) {
  mode->AddLevelBoost(type, levels);
  UpdateLevelBoostInfo();
}

void LevelInfo::SetCurrentValue(const Number& brains) {
  currentValue = brains;
  OnBrainsValueModified();
}

void LevelInfo::SetTargetValue(const Number& price) {
  targetValue = price;
  OnBrainsValueModified();
}

void LevelInfo::SetCurrentLevel(int value, bool directSet) {
  parts.level->SetText(std::to_string(value));
  if (directSet || !IsSeen()) return;
  parts.disc->Do(1.3f, 0.35f);
  for (const auto& sparkle : parts.sparkles->Children()) sparkle->Get<Bump>()->Do(1.7f, 0.5f);
}

void LevelInfo::SetAllLevelBoostButtonState(bool active) {
  for (const Ref<Button>& button : parts.levelBoostButtons) button->SetInteractable(active);
}

void LevelInfo::OnBrainsValueModified() {
  if (!IsSeen()) return;
  const bool isAvailable = mode->LevelBoostAvailable();
  parts.progress->SetQuietly(std::min(1.f, (currentValue / targetValue).ToFloat()));
  parts.available->node.Parent()->SetShown(isAvailable);
  parts.tooFewBrains->SetShown(!isAvailable);
  parts.available->SetText(Format(WxLocalization::GetValue("LevelInfo/levelinfo_levelboostleftformat"),
                                  mode->LevelBoostAvailableCount().jumpIndex));
  SetAllLevelBoostButtonState(isAvailable);
}

void LevelInfo::UpdateLevelBoostInfo() {
  for (const auto& [type, text] : parts.boosts) text->SetText(mode->levelBoost.GetValueInt(type), "+{0}%");
}

void LevelInfo::OnTapStatsModified() {
  if (!IsSeen()) return;
  const TapController& tap = *mode->Parts().tap;
  parts.tapDamage->SetText(tap.CurrentTapDamage());
  parts.stats[TapCrit]->SetText(Format("{0}%", WholePercent(tap.CurrentTapCritChance())));
  parts.stats[TapCritDamage]->SetText(Format("{0}%", WholePercent(tap.CurrentTapCritDamage() + 100.0)));
}

void LevelInfo::ShowBoardStats() {
  statsTimer = 0;
  const EndlessStatsInfo board = EndlessStatsInfo::Of(mode->GetPlayerPlateController());
  const double copies = Player().BonusHealthByCount();
  parts.stats[DamagePerSecond]->SetText(board.damagePerSecond.ToString());
  parts.stats[BoardHealth]->SetText(board.maxHealth.ToString());
  parts.stats[ArtifactLevels]->SetText(
      Format(WxLocalization::GetValue("Battle/more_attack"), WholePercent(mode->ArtifactBonus())));
  parts.stats[CardCopies]->SetText(Format(WxLocalization::GetValue("Battle/more_health"), WholePercent(copies)));
}
