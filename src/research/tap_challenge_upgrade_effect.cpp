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
