#pragma once

#include "engine/scene/component.h"

// Space or Enter, in this frame.
bool ConfirmKeyWentDown();

// Lets Space and Enter press the button of its object where a click would, unless that has only just come: then the key
// was meant for what stood there before. For answers that cost nothing.
class DefaultButton : public Component {
 public:
  void OnShown() override { secondsShown = 0; }
  void Update(float seconds) override;

 private:
  float secondsShown = 0;
};
