#include "tutorials/dragger.h"

#include <algorithm>

#include "engine/scene/world.h"

Dragger::Dragger(Node& moved, Settings numbers)
    : target(moved),
      settings(numbers),
      reach{std::max(numbers.extent.x - CanvasSize.x / 2, 0.f), std::max(numbers.extent.y - CanvasSize.y / 2, 0.f)} {}

void Dragger::OnDrag(const PointerEvent& drag) {
  const Vec2 wanted = positionAtStart + drag.place - drag.start;
  target->position = {settings.doHorizontal ? std::clamp(wanted.x, -reach.x, reach.x) : 0,
                      settings.doVertical ? std::clamp(wanted.y, -reach.y, reach.y) : 0};
}

Routine Dragger::MoveToLeftEnd() {
  const float from = target->position.x;
  const double start = World::Get().Now();
  while (target->position.x < reach.x) {
    co_await NextFrame();
    const auto seconds = static_cast<float>(World::Get().Now() - start);
    target->position.x = std::min(from + settings.proDragSpeed * seconds, reach.x);
  }
}
