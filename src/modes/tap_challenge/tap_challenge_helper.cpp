#include "modes/tap_challenge/tap_challenge_helper.h"

#include "board/effects/floating_texts.h"
#include "board/effects/gameplay_effects.h"
#include "board/plates/plate_controller.h"
#include "modes/tap_challenge/tap_challenge.h"
#include "tap/auto_tap.h"
#include "tap/special_tap.h"

TapChallengeHelper::TapChallengeHelper(TapChallenge& mode) : tapChallenge(mode) {}

float TapChallengeHelper::GetDuration() const { return tapChallenge->CurrentBossDuration(); }

void TapChallengeHelper::Update(float) {
  CheckAutoTap();
  CheckLastDitchEffort();
  CheckFinalEffort();
  CheckLastHope();
}

void TapChallengeHelper::CheckAutoTap() {
  if (isAutoTapTrigger || !(quickAutoTap || (slowAutoTap && tapChallenge->BossTimer() >= SlowAutoTapTime))) return;
  isAutoTapTrigger = true;
  tapChallenge->Parts().autoTap->SetAutoTap(true);
}

void TapChallengeHelper::CheckLastDitchEffort() {
  if (Begins(ldeUnlock, ldeActive, LDETime)) LastDitchEffort();
}

void TapChallengeHelper::CheckFinalEffort() {
  if (Begins(feUnlock, feActive, FETime)) FinalEffort();
}

void TapChallengeHelper::CheckLastHope() {
  if (Begins(lhUnlock, lhActive, LHETime)) LastHope();
}

bool TapChallengeHelper::Begins(bool isUnlocked, bool& isActive, double lastSeconds) const {
  if (!isUnlocked || isActive) return false;
  isActive = GetDuration() - lastSeconds <= tapChallenge->BossTimer();
  return isActive;
}

void TapChallengeHelper::BuffHelpers(CardBuffType type, double percent) {
  for (Plate* plate : tapChallenge->GetPlayerPlateController().ActivePlates()) {
    plate->AddBuff(type, percent);
    effects::Show(GameplayEffectType::NormalGameBuff, *plate);
    effects::ShowText(GameplayUIEffectType::NormalGameBuffedText, plate->Position(), Saying<BuffedText>(type));
  }
}

void TapChallengeHelper::LastHope() {
  SpecialTap& special = tapChallenge->Parts().tap->Special();
  for (SpecialTapBuff* kind :
       {&special.doubleTapBuff, &special.burstTapBuff, &special.multiTapBuff, &special.heroicTapBuff}) {
    const double more = kind->CurrentTriggerChance() * (LHChanceMultiplier - 1);
    kind->triggerChanceBonus.AddBonus(std::make_shared<SimpleBonus>(more, BonusType::TapChallengeUpgrade));
  }
  lhVisual->Show();
}
