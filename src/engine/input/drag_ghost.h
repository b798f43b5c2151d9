#pragma once

#include "engine/input/pointer.h"

// Follows the pointer above everything else until it is let go. The pointer passes through it, so that what lies below
// notices it coming: a PointerArea there knows by IsHovered whether this is dropped on it.
class DragGhost : public Component {
 public:
  // The node's middle keeps this distance to the pointer.
  explicit DragGhost(Vec2 fromPointer = {}) : distance(fromPointer) {}

  Event<Vec2> LetGo;  // With the pointer's place. The node stays: move it home or destroy it.

  void Awake() override;
  void Update(float seconds) override;

 private:
  Vec2 distance;
  bool isOver = false;  // It has been let go.
};
