#pragma once

#include "core/dialogs/standard_ui.h"

class Label;

// What all research comes to together.
class TapChallengeUpgradeInfoUi : public StandardUI {
 public:
  void Start() override;
  void OnOpened() override;

  void UpdateAll();
  void UpdateNormalTapSection();
  void UpdateTapChallengeSection();
  void UpdateSpecialTapSection();

  Ref<Label> tapDamageBonusText, tapCritChanceBonusText, tapCritDamageBonusText, autoTapCountText, autoTapDamageText;
  Ref<Label> challengeTimeText, challengeEnemyHpText, challengeEnemyCountText, challengeAllyAttackText,
      challengeAllyCountText;
  Ref<Label> doubleTapChanceText, doubleTapBonusText, burstTapChanceText, burstTapBonusText, multiTapChanceBonusText,
      multiTapDamageBonusText, heroicTapChanceBonusText, heroicTapDamageBonusText;
};
