#pragma once

#include "engine/input/pointer.h"
#include "engine/scene/node.h"

// Lets the player drag a background that is larger than the screen, as far as its edges.
class Dragger : public PointerTarget {
 public:
  struct Settings {
    Vec2 extent;  // From the target's middle to its edges. At position zero it lies in the middle of the screen.
    bool doHorizontal = true;
    bool doVertical = false;
    float proDragSpeed = 1200;
  };
  Dragger(Node& moved, Settings numbers);

  void ProDragToLeft() { StartRoutine(MoveToLeftEnd()); }  // By itself, until the target's left end is in view.

  bool TakesDrags() const override { return true; }
  void OnBeginDrag(const PointerEvent&) override { positionAtStart = target->position; }
  void OnDrag(const PointerEvent& drag) override;

 private:
  Routine MoveToLeftEnd();

  Ref<Node> target;
  Settings settings;
  Vec2 reach;
  Vec2 positionAtStart;
};
