#include "core/dialogs/standard_ui.h"

#include "core/dialogs/pop_up.h"
#include "core/dialogs/standard_ui_controller.h"

void StandardUI::OnOpened() {
  if (root) PopUp::Bring(*root);
  OnOpenedManualUpdate();
}

void StandardUI::OnClosed() {
  if (root) PopUp::Dismiss(*root);
  OnClosedManualUpdate();
}

void StandardUI::OnOpenedManualUpdate() {
  if (auto* controller = StandardUIController::Instance()) controller->AddToStack(*this);
}

void StandardUI::OnClosedManualUpdate() {
  if (auto* controller = StandardUIController::Instance()) controller->RemoveFromStack(*this);
}
