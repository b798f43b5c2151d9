#include "research/tap_challenge_upgrade_effect.h"

void TapChallengeUpgradeEffect::Apply() {
  Remove();
  RecalBonus();
  Attach();
}

void TapChallengeUpgradeEffect::RecalBonus() {
  SetBonus(GetBonusValue(CurrentLevel()));
  entries.Refresh();
}

void TapChallengeUpgradeEffect::InitLevel(int level) {
  originLevel = level;
  UpdateLevelWithCap();
}

bool TapChallengeUpgradeEffect::SetLevel(int level) {
  if (level > maxLevel || level == originLevel) return false;
  InitLevel(level);
  RecalBonus();
  return true;
}

void TapChallengeUpgradeEffect::SetLevelCap(int cap) {
  if (cap == levelCap) return;
  levelCap = cap;
  UpdateLevelWithCap();
  RecalBonus();
}
