#pragma once

#include "engine/scene/component.h"

// A dialog. The back key closes the one that was opened last. scenes/parts/dialogs.h puts one together with its looks;
// derive from this class for a dialog that does more than open and close. What overrides an operation calls it as well,
// or the ManualUpdate of the same name when it shows and hides the root in its own way.
class StandardUI : public Component {
 public:
  virtual void OnOpened();
  virtual void OnClosed();
  // For a dialog with a page behind a page: the back key leaves the inner one first. False when there is none.
  virtual bool StepBack() { return false; }

  void OnOpenedManualUpdate();
  void OnClosedManualUpdate();

  Ref<Node> root{};  // What is shown and hidden. This component itself belongs on a node that is always shown.
};
