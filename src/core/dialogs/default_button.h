#pragma once

#include "engine/scene/component.h"

// A key that was meant for what came before answers nothing that is younger than this.
inline constexpr float SecondsToNotice = 0.35f;

// Space or Enter, in this frame.
bool ConfirmKeyWentDown();

// Lets Space and Enter press the button of its object. For answers that cost nothing.
class DefaultButton : public Component {
 public:
  void OnShown() override { secondsShown = 0; }
  void Update(float seconds) override;

 private:
  float secondsShown = 0;
};
