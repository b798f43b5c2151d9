#include "tutorials/read_on_area.h"

#include "core/dialogs/default_button.h"
#include "engine/scene/world.h"

namespace {
constexpr double PauseSeconds = 0.5;
}

void ReadOnArea::OnShown() {
  const double now = World::Get().Now();
  // Between two texts it is hidden for an instant.
  if (now - lastSeen > PauseSeconds) deafUntil = now + PauseSeconds;
}

void ReadOnArea::Update(float) {
  lastSeen = World::Get().Now();
  if (ConfirmKeyWentDown()) readOn();
}

void ReadOnArea::OnClick(const PointerEvent&) {
  const double now = World::Get().Now();
  if (now < deafUntil) {
    deafUntil = now + PauseSeconds;
  } else {
    readOn();
  }
}
