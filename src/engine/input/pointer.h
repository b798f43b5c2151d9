#pragma once

#include <string>
#include <string_view>

#include "engine/base/event.h"
#include "engine/scene/component.h"

class Node;

struct PointerEvent {
  Vec2 place;      // On the canvas.
  Vec2 start;      // Where the button or finger went down.
  int finger = 0;  // 0: the left mouse button or the first finger.
};

// Takes part in what the pointer hits: its node's box, or whatever Contains says. The topmost node by drawing order
// gets the press, and all that follows until the release; every target on that node is told. Nodes below it notice
// nothing: a bare PointerTarget is a wall. Enter and exit also reach those above it in the tree, and go on during a
// press.
class PointerTarget : public Component {
 public:
  virtual bool Contains(Vec2 local) const;

  virtual void OnPointerDown(const PointerEvent&) {}
  virtual void OnPointerUp(const PointerEvent&) {}
  virtual void OnClick(const PointerEvent&) {}  // Released over the same node, without a drag.
  virtual void OnPointerEnter(const PointerEvent&) {}
  virtual void OnPointerExit(const PointerEvent&) {}
  virtual void OnBeginDrag(const PointerEvent&) {}
  virtual void OnDrag(const PointerEvent&) {}
  virtual void OnEndDrag(const PointerEvent&) {}
  // Escape, or the window has lost the focus. Ends like a drag that went nowhere, unless a target knows better.
  virtual void OnCancelDrag(const PointerEvent& e) { OnEndDrag({e.start, e.start, e.finger}); }
  virtual void OnRightClick(const PointerEvent&) {}
  virtual void OnWheel(float /*lines*/) {}  // Above 0: away from the player, towards the top.

  // A drag or a turn of the wheel goes to the first target that takes it, from the pressed node up the tree (a button
  // in a scroll view leaves both to the view).
  virtual bool TakesDrags() const { return false; }
  virtual bool TakesWheel() const { return false; }
  // How far the pointer moves, in canvas units, before a press becomes a drag.
  virtual float DragThreshold() const { return 10; }
};

// Whether neither the node nor anything above it is switched off.
bool MayReact(const Node& node);

// What most scenes want to hear of, as events.
class PointerArea : public PointerTarget {
 public:
  Event<const PointerEvent&> Clicked, Entered, Exited;

  void OnClick(const PointerEvent& e) override { Clicked.Raise(e); }
  void OnPointerEnter(const PointerEvent& e) override { Entered.Raise(e); }
  void OnPointerExit(const PointerEvent& e) override { Exited.Raise(e); }
};

// Finds things on the board by a point and the name of a layer, whatever lies above them.
class ProbeArea : public Component {
 public:
  explicit ProbeArea(std::string l) : layer(std::move(l)) {}
  const std::string layer;
};
// None when nothing shown of that layer lies there.
Node* Probe(Vec2 place, std::string_view layer);
