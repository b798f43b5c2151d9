/*
 * Hides the panel before UIClosed, so handlers find it hidden already.
 */
#include "core/ui_panel.h"

#include "engine/node.h"

void UIPanel::Closed() {
  node.Hide();
  UIClosed.Raise();
}
