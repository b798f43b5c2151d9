#include "core/dialogs/text_popup.h"

#include <utility>

#include "core/dialogs/pop_up.h"
#include "core/dialogs/standard_ui_controller.h"
#include "core/texts/wx_localization.h"

void TextPopup::Awake() {
  if (!BecomeInstance(*this)) return;
  StandardUIController::RespondToBack(BackStep::Popup, *this, &TextPopup::CloseByBackKey);
}

void TextPopup::DoText(const std::string& description, Callback<> onOk) {
  txtDescription->SetText(description);
  onOkCallback = std::move(onOk);
  txtTitle->SetText(WxLocalization::GetValue(onOkCallback ? "Generic/g_sure" : "Generic/g_notice"));
  refNoticeAnswer->SetShown(!onOkCallback);
  refQuestionAnswers->SetShown(static_cast<bool>(onOkCallback));
  isOpen = true;
  PopUp::Bring(*root);
}

void TextPopup::OnOked() {
  const Callback<> callback = std::exchange(onOkCallback, {});
  OnCancelled();
  callback();
}

void TextPopup::OnCancelled() {
  isOpen = false;
  PopUp::Dismiss(*root);
}

bool TextPopup::CloseByBackKey() {
  if (!isOpen) return false;
  OnCancelled();
  return true;
}
