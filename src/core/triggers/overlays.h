#pragma once

#include "core/animated/canvas_group_mator.h"
#include "engine/widgets/button.h"

// A button over everything else, which goes when it is pressed. Whoever needs it shows its object.
class CanvasBlockerController : public Component {
 public:
  explicit CanvasBlockerController(Button& blockerButton);

  void ActiveBlocker(Callback<> callback) { callbackAction = std::move(callback); }  // Runs once, when it closes.
  void CloseBlocker();

 private:
  Ref<Node> blocker;
  Callback<> callbackAction;
};

// A box with more to read, which slides in and out. It starts out of sight.
class AdditionalInfo : public Component {
 public:
  explicit AdditionalInfo(CanvasGroupMator& box) : cgmMain(box) {}

  void SetInfoState(bool active);
  void Start() override { cgmMain->SetStateDirect(CanvasGroupMator::TransitionType::ExitGeneric); }

 private:
  Ref<CanvasGroupMator> cgmMain;
};
