#pragma once

#include "engine/widgets/button.h"

// Lets the prestige button be switched off.
class PrestigePanelController : public Component {
 public:
  void SetPrestigeButtonInteractable(bool interactable) {
    if (prestigeButton) prestigeButton->SetInteractable(interactable);
  }

  Ref<Button> prestigeButton;
};
