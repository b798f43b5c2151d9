#include "tap/tap_surface.h"

#include <utility>

#include "tap/tap_controller.h"

void TapSurface::Update(float) {
  if (!newTouches.empty()) tap->Detect(std::exchange(newTouches, {}));
}
