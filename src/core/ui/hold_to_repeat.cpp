#include "core/ui/hold_to_repeat.h"

#include <algorithm>

#include "engine/scene/node.h"
#include "engine/widgets/button.h"

namespace {

constexpr double FirstSeconds = 0.2, LeastSeconds = 0.04, Quickening = 0.88;

}  // namespace

void HoldToRepeat::Awake() {
  Held.Add(Bind(*this, &HoldToRepeat::Begin));
  LetGo.Add(Bind(static_cast<Component&>(*this), &Component::StopRoutines));
}

Routine HoldToRepeat::Repeat() {
  Button& button = *node.Get<Button>();
  for (double wait = FirstSeconds; button.IsInteractable(); wait = std::max(LeastSeconds, wait * Quickening)) {
    button.Click();
    co_await Seconds(wait);
  }
}
