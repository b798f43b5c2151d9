#include "core/triggers/overlays.h"

#include <utility>

#include "engine/scene/node.h"

CanvasBlockerController::CanvasBlockerController(Button& blockerButton) : blocker(blockerButton.node) {
  blockerButton.Clicked.Add(Bind(*this, &CanvasBlockerController::CloseBlocker));
}

void CanvasBlockerController::CloseBlocker() {
  blocker->Hide();
  std::exchange(callbackAction, {})();
}

void AdditionalInfo::SetInfoState(bool active) {
  using enum CanvasGroupMator::TransitionType;
  if (active) return cgmMain->SetState(EnterGeneric);
  cgmMain->SetState(ExitGeneric, {.onDone = Bind(cgmMain->node, &Node::Hide)});
}
