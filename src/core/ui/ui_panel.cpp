#include "core/ui/ui_panel.h"

#include "engine/scene/node.h"

void UIPanel::Closed() {
  node.Hide();
  UIClosed.Raise();
}
