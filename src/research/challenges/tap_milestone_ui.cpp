/*
 * Fills the milestone panel in one of two states: the next reward with its progress, or the end of
 * the list. The two methods show and hide the same pair of nodes in opposite ways.
 */
#include "research/challenges/tap_milestone_ui.h"

#include "core/animated/motion.h"
#include "core/texts/wx_localization.h"
#include "engine/draw/sprite.h"
#include "engine/text/label.h"
#include "engine/widgets/button.h"
#include "engine/widgets/slider.h"
#include "research/challenges/tap_challenge_milestone_controller.h"

void TapMilestoneUi::UpdateShowingUI(const TCU_MilestoneRewardData& milestone, const Number& best, bool unlocked) {
  finalItemIndicator->Hide();
  itemParent->Show();
  iconImage->SetPicture(RewardIcon(milestone.reward));
  txtCount->SetText(RewardCountText(milestone.reward));
  txtNextStage->SetText(WxLocalization::GetValue("Generic/g_highscorereach") + milestone.targetDamage.ToString());
  txtCurrentStage->SetText(best.ToString());
  // An unlocked reward fills the bar outright. Otherwise 250 of 1000 gives 0.25, and the division
  // comes before the cast, so only the ratio has to fit a float.
  sliderProgress->SetQuietly(unlocked ? 1 : (best / milestone.targetDamage).ToFloat());
  canClaimEffect->SetOn(unlocked);
  claimRewardButton->SetInteractable(unlocked);
}

void TapMilestoneUi::ShowFinalUi() {
  finalItemIndicator->Show();
  itemParent->Hide();
  txtNextStage->SetText(WxLocalization::GetValue("Generic/g_none"));
  txtCurrentStage->SetText(WxLocalization::GetValue("Generic/g_max"));
  sliderProgress->SetQuietly(1);
  claimRewardButton->SetInteractable(false);
}
