#include "tutorials/read_on_area.h"

#include "core/dialogs/click_guard.h"
#include "core/dialogs/default_button.h"
#include "engine/input/input.h"
#include "engine/scene/world.h"
#include "tap/tap_surface.h"

void ReadOnArea::OnShown() {
  constexpr double Instant = 0.5;  // For so long it is hidden between two texts, at most.
  const auto* surface = World::Get().SceneRoot().GetInChildren<TapSurface>();
  const bool isTapping = surface && surface->IsBeingTapped();
  if (isTapping || World::Get().Now() - lastSeen > Instant) SwallowTapping(node, isTapping ? 2 : 0.7f);
}

void ReadOnArea::Update(float) {
  lastSeen = World::Get().Now();
  if (ConfirmKeyWentDown() && !IsUnderDialog()) readOn();
}

// What the text is about may lie over the area, but only a dialog's shade reaches into the corners of the screen.
bool ReadOnArea::IsUnderDialog() const {
  const std::vector<PointerTarget*> targets = Input::Get().TargetsAt({0, 0});
  return targets.empty() || targets.front() != this;
}
