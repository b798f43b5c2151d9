#include "modes/hud/level_info.h"

#include "core/animated/incrementing_text.h"
#include "core/animated/motion.h"
#include "core/shell/wx_localization.h"
#include "data/player_data_controller.h"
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
}

LevelInfo::LevelInfo(GameplayPVE& battle, BattleSheet& page) : btnClose(page.btnClose), mode(battle), sheet(page) {}

void LevelInfo::Awake() {
  mode->BrainsChanged.Add(Bind(*this, &LevelInfo::Refresh));
  mode->LeveledUp.Add(Bind(*this, &LevelInfo::OnLeveledUp));
  sheet->Opened.Add(Bind(*this, &LevelInfo::OnOpened));
  mode->Parts().tap->TapStatsModified.Add(Bind(*this, &LevelInfo::ShowStats));
}

void LevelInfo::Update(float seconds) {
  if (!IsSeen()) return;
  statsTimer += seconds;
  if (statsTimer >= StatsInterval) ShowStats();
}

void LevelInfo::OpenThis() { sheet->OnOpened(); }

void LevelInfo::CloseThis() { sheet->OnClosed(); }

bool LevelInfo::IsSeen() const { return sheet->root->IsShown(); }

void LevelInfo::OnOpened() {
  Refresh();
  ShowStats();
  UIOpened.Raise();
}

void LevelInfo::Buy(LevelBoostType type, int levels) {
  mode->AddLevelBoost(type, levels);
  Refresh();
}

void LevelInfo::OnLeveledUp() {
  if (!IsSeen()) return;
  parts.disc->Do(1.3f, 0.35f);
  for (const auto& sparkle : parts.sparkles->Children()) sparkle->Get<Bump>()->Do(1.7f, 0.5f);
}

void LevelInfo::SetAllLevelBoostButtonState(bool active) {
  for (const Ref<Button>& button : parts.levelBoostButtons) button->SetInteractable(active);
}

void LevelInfo::Refresh() {
  if (!IsSeen()) return;
  const Number& brains = mode->GetCurrentBrainsCount();
  const bool isAvailable = mode->LevelBoostAvailable();
  parts.level->SetText(std::to_string(mode->CurrentShareLevel()));
  parts.progress->SetQuietly(std::min(1.f, (brains / mode->TargetValue()).ToFloat()));
  parts.available->node.Parent()->SetShown(isAvailable);
  parts.tooFewBrains->SetShown(!isAvailable);
  parts.available->SetText(Format(WxLocalization::GetValue("LevelInfo/levelinfo_levelboostleftformat"),
                                  mode->LevelBoostAvailableCount().jumpIndex));
  SetAllLevelBoostButtonState(isAvailable);
  for (const auto& [type, text] : parts.boosts) text->SetText(mode->levelBoost.GetValue(type), "+{0}%", true);
}

void LevelInfo::ShowStats() {
  if (!IsSeen()) return;
  statsTimer = 0;
  const TapController& tap = *mode->Parts().tap;
  const EndlessStatsInfo board = EndlessStatsInfo::Of(mode->GetPlayerPlateController());
  const std::array<std::string, StatCount> texts = {
      board.damagePerSecond.ToString(),
      board.maxHealth.ToString(),
      tap.CurrentTapDamage().ToString(),
      Format("{0}%", static_cast<int>(tap.CurrentTapCritChance())),
      Format("{0}%", static_cast<int>(tap.CurrentTapCritDamage()) + 100),
      Format("+{0}% ATK", static_cast<long long>(mode->ArtifactBonus())),
      Format("+{0}% HP", static_cast<int>(PlayerDataController::Instance()->BonusHealthByCount()))};
  for (size_t i = 0; i < texts.size(); ++i) parts.stats[i]->SetText(texts[i]);
}
