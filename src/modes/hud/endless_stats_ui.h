#pragma once

#include "engine/scene/node.h"

// Shows and hides the table of the board's numbers, which is its node. It starts shown.
class EndlessStatsUI : public Component {
 public:
  void ToggleUI() {
    currentState = !currentState;
    if (currentState) {
      ShowUI();
    } else {
      HideUI();
    }
  }
  void ShowUI() { node.Show(); }
  void HideUI() { node.Hide(); }

 private:
  bool currentState = true;
};
