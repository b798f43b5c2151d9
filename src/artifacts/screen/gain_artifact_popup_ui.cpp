#include "artifacts/screen/gain_artifact_popup_ui.h"

#include "core/animated/pops_out.h"
#include "core/dialogs/pop_up.h"
#include "core/dialogs/popup_queue.h"
#include "core/dialogs/standard_ui_controller.h"
#include "engine/draw/sprite.h"
#include "engine/motion/animator.h"
#include "engine/text/label.h"

void GainArtifactPopupUI::Start() {
  brainDudeAnimator->Await("OnCraftAnimDone", {"Craft"}, Bind(*this, &GainArtifactPopupUI::OnCraftAnimDone));
  StandardUIController::RespondToBack(BackStep::Show, *this, &GainArtifactPopupUI::KeepByBackKey);
  PopupQueue::WaitWhileShown(*root);
}

bool GainArtifactPopupUI::KeepByBackKey() {
  if (deactive) return false;
  OnConfirmClicked();
  return true;
}

void GainArtifactPopupUI::Show(const std::string& icon, const std::string& name, const std::string& details) {
  deactive = false;
  imgArtifact->SetPicture(icon);
  txtArtifactName->SetText(name);
  txtArtifactDetails->SetText(details);
  ShowResult(false);
  PopUp::Bring(*root);
  brainDudeAnimator->Play("Craft");
  professorAnimator->Play("har_pullbutton");
  machineAnimator->Play("Craft");
}

void GainArtifactPopupUI::OnCraftAnimDone() {
  ShowResult(true);
  imgArtifact->node.Get<PopsOut>()->Do();
}

void GainArtifactPopupUI::ShowResult(bool isShown) {
  craftAnimDone = isShown;
  mystery->SetShown(!isShown);
  whileCrafting->SetShown(!isShown);
  whenCrafted->SetShown(isShown);
}

void GainArtifactPopupUI::OnConfirmClicked() {
  if (deactive || !craftAnimDone) return;
  deactive = true;
  PopUp::Dismiss(*root);
  ConfimedClicked.Raise();
}

void GainArtifactPopupUI::OnReroll() {
  if (deactive || !craftAnimDone) return;
  deactive = true;
  root->Hide();
  RerollClicked.Raise();
}
