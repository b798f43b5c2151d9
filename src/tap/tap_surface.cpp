#include "tap/tap_surface.h"

#include <utility>

#include "engine/scene/world.h"
#include "tap/tap_controller.h"

TapSurface::TapSurface(TapController& t) : tap(t) {}

void TapSurface::OnPointerDown(const PointerEvent& press) {
  newTouches.push_back(press.place);
  lastTouch = World::Get().Now();
}

void TapSurface::Update(float) {
  if (!newTouches.empty()) tap->Detect(std::exchange(newTouches, {}));
}

bool TapSurface::IsBeingTapped() const {
  constexpr double Pause = 1;  // Nobody who is busy tapping makes one so long.
  return World::Get().Now() - lastTouch < Pause;
}
