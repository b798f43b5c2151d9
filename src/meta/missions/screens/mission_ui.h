#pragma once

#include "core/dialogs/standard_ui.h"
#include "engine/base/event.h"

class Button;

// A page of the mission book. The pages share their root: each opens the book at its own tab.
class MissionUI : public StandardUI {
 public:
  void OnOpened() override;
  void OnClosed() override;
  // Opens unasked, when the popups before it have been closed.
  void OpenInTurn();

  Event<> UIClosed;

  Ref<Button> btnCurrentCategory;  // Its tab.
  Ref<Node> claimAvailable;        // On the tab.

 protected:
  bool IsVisible() const;

 private:
  void OnTurn();

  bool isOpen = false;
  bool isInQueue = false;
};
