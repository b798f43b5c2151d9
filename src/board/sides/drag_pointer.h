#pragma once

#include "engine/base/geometry.h"
#include "engine/scene/component.h"

// The dotted arc from where a card was picked up to where it is dragged. Places are those of the world.
class DragPointer : public Component {
 public:
  void SetActive(bool active) { isActive = active; }
  void SetOrigin(Vec2 place) { origin = place; }
  void SetTarget(Vec2 place) { target = place; }
  bool IsActive() const { return isActive; }
  Vec2 Origin() const { return origin; }
  Vec2 Target() const { return target; }

  void Draw(Painter& painter) override;

 private:
  Vec2 origin, target;
  bool isActive = false;
};
