/*
 * Drives a boss tile: Init binds it to a boss and the screen, SetLockState opens or bars it, and
 * Select passes the id on.
 */
#include "modes/challenges/bosses/challenge_main_selection.h"

#include "core/animated/canvas_group_mator.h"
#include "core/texts/wx_localization.h"
#include "engine/base/format.h"
#include "engine/text/label.h"
#include "engine/widgets/button.h"
#include "modes/challenges/bosses/boss_challenge_ui.h"

using enum CanvasGroupMator::TransitionType;

void ChallengeMainSelection::Init(BossChallengeId boss, BossChallengeUI& screen, const std::string& title) {
  id = boss;
  ui = screen;
  txtTitle->SetText(title);
  // The tile starts hidden, so that Show can bring it in after its delay.
  HideDirect();
}

void ChallengeMainSelection::SetLockState(bool locked, int unlockStage) {
  refLocked->SetShown(locked);
  SetSelectionState(!locked);
  txtUnlockLabel->SetText(Format("{0}\n{1} {2}", WxLocalization::GetValue("Generic/g_unlockedby"),
                                 WxLocalization::GetValue("Generic/g_endlessstage"), unlockStage));
}

void ChallengeMainSelection::SetSelectionState(bool value) { btnSelect->SetInteractable(value); }

void ChallengeMainSelection::Select() {
  // The lock node's own state is the lock, so a call that bypasses the button is refused as well.
  if (!refLocked->IsShownSelf()) ui->SelectBoss(id);
}

void ChallengeMainSelection::Show(float delayTime) { cgmRoot->SetState(EnterGeneric, {.delayTime = delayTime}); }
void ChallengeMainSelection::Hide() { cgmRoot->SetState(ExitGeneric); }
void ChallengeMainSelection::HideDirect() { cgmRoot->SetStateDirect(ExitGeneric); }
