#include "core/dialogs/default_button.h"

#include "engine/input/input.h"
#include "engine/widgets/button.h"

bool ConfirmKeyWentDown() { return Input::Get().WentDown(Key::Space) || Input::Get().WentDown(Key::Enter); }

void DefaultButton::Update(float seconds) {
  constexpr float SecondsToNotice = 0.35f;
  secondsShown += seconds;
  if (secondsShown <= SecondsToNotice || !ConfirmKeyWentDown() || !Input::Get().IsOnTop(node)) return;
  Input::Get().ForgetNewKeys();  // What comes to light below must not take the same key.
  node.Get<Button>()->Click();
}
