#include "tutorials/read_on_area.h"

#include <algorithm>

#include "core/dialogs/default_button.h"
#include "engine/input/input.h"
#include "engine/scene/world.h"

namespace {
constexpr double PauseSeconds = 0.7;
constexpr double MostSeconds = 4;  // Who still clicks on Next after that means it.
}  // namespace

void ReadOnArea::OnShown() {
  const double now = World::Get().Now();
  // Between two texts it is hidden for an instant.
  if (now - lastSeen <= PauseSeconds) return;
  openedAt = now;
  deafUntil = now + PauseSeconds;
}

void ReadOnArea::Update(float) {
  lastSeen = World::Get().Now();
  if (refNextButton) refNextButton->takesPointer = lastSeen >= std::min(deafUntil, openedAt + MostSeconds);
  if (ConfirmKeyWentDown() && !IsUnderDialog()) readOn();
}

// What the text is about may lie over the area, but only a dialog's shade reaches into the corners of the screen.
bool ReadOnArea::IsUnderDialog() const {
  const std::vector<PointerTarget*> targets = Input::Get().TargetsAt({0, 0});
  return targets.empty() || targets.front() != this;
}

void ReadOnArea::OnClick(const PointerEvent&) {
  const double now = World::Get().Now();
  if (now < deafUntil) {
    deafUntil = now + PauseSeconds;
  } else {
    readOn();
  }
}
