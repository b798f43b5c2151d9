#pragma once

#include <vector>

#include "core/ui/ui_panel.h"
#include "engine/scene/node.h"
#include "engine/widgets/button.h"

// The first page of the hub.
class HomePanel : public UIPanel {
 public:
  Ref<Button> btnEndless;
  std::vector<Ref<Node>> gumTopObjects;  // What lessons put out of the way.

  void SetGumTopObjectsActive(bool active) {
    for (const Ref<Node>& object : gumTopObjects) object->SetShown(active);
  }
  void SetEndlessButtonInteractable(bool active) { btnEndless->SetInteractable(active); }
};
