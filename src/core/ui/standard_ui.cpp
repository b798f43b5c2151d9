/*
 * Shows a dialog's root through PopUp and puts the dialog on the controller's stack, and undoes
 * both on closing. The ManualUpdate methods change only the stack, and do nothing without a
 * controller.
 */
#include "core/ui/standard_ui.h"

#include "core/ui/pop_up.h"
#include "core/ui/standard_ui_controller.h"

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
