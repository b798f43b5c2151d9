#include "core/ui/hold_to_repeat.h"

#include <algorithm>
#include <utility>

#include "engine/scene/node.h"
#include "engine/widgets/button.h"

namespace {

constexpr double FirstSeconds = 0.2, LeastSeconds = 0.04, Quickening = 0.88;

}  // namespace

void HoldToRepeat::Awake() {
  Held.Add(Bind(*this, &HoldToRepeat::Begin));
  LetGo.Add(Bind(*this, &HoldToRepeat::OnLetGo));
}

bool HoldToRepeat::Stop() {
  StopRoutines();
  return std::exchange(clicks, 0) > 0;
}

Routine HoldToRepeat::Repeat() {
  Button& button = *node.Get<Button>();
  for (double wait = FirstSeconds; button.IsInteractable(); wait = std::max(LeastSeconds, wait * Quickening)) {
    button.Click();
    ++clicks;
    co_await Seconds(wait);
  }
}
