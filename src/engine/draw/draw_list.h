#pragma once

#include <vector>

#include "engine/base/geometry.h"
#include "engine/base/transform.h"

class Component;
class Node;
class PointerTarget;

// One component that is drawn or takes the pointer, with all that it has from the nodes above it.
struct DrawItem {
  Component* component = nullptr;
  Transform transform;  // From its node's space to the canvas.
  Rect clip;            // On the canvas: nothing of it is drawn or hit outside.
  float alpha = 1;
  int order = 0;
  bool isDrawn = false;
  bool isInteractable = true;
  PointerTarget* target = nullptr;  // None when the pointer passes through.

  // Whether the pointer hits it there.
  bool IsHitAt(Vec2 place) const;
};

// Everything shown, in the order in which it is drawn: what comes later lies above. Hit tests go through it from the
// end, so that what is seen on top is hit first.
class DrawList {
 public:
  // Reckons the order anew. The list is good until a node is destroyed for good, at the end of the frame.
  const std::vector<DrawItem>& Collect();

 private:
  struct Inherited;
  void Walk(Node& node, const Inherited& above);
  void Sort();

  std::vector<DrawItem> items;
};
