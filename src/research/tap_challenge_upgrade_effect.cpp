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

bool TapChallengeUpgradeEffect::SetLevel(int level) {
  if (level > maxLevel || level == originLevel) return false;
  originLevel = level;
  RecalBonus();
  return true;
}

void TapChallengeUpgradeEffect::SetLevelCap(int cap) {
  if (cap == levelCap) return;
  levelCap = cap;
  RecalBonus();
}
