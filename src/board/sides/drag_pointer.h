#pragma once

#include "engine/base/geometry.h"
#include "engine/scene/component.h"

// The dotted arc from where a card was picked up to where it is dragged. Places are those of the world.
class DragPointer : public Component {
 public:
  void SetDragPointState(bool active) { isActive = active; }
  void SetDragPointOriginPos(Vec2 place) { origin = place; }
  void SetDragPointTargetPos(Vec2 place) { target = place; }

  void Draw(Painter& painter) override;

 private:
  Vec2 origin, target;
  bool isActive = false;
};
