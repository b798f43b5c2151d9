#pragma once

#include <string_view>
#include <vector>

#include "engine/component.h"
#include "engine/event.h"

class Node;

struct PointerEvent {
  Vec2 place;                // On the canvas.
  Vec2 start;                // Where the button or finger went down.
  int finger = 0;            // 0: the left mouse button or the first finger.
  bool isSecondary = false;  // The right mouse button.
};

// Takes part in what the pointer hits: its node's box, or whatever Contains says. The topmost one by drawing order gets
// the press, and all that follows until the release. Enter and exit reach also those around it.
class PointerTarget : public Component {
 public:
  virtual bool Contains(Vec2 local) const;

  virtual void OnPointerDown(const PointerEvent&) {}
  virtual void OnPointerUp(const PointerEvent&) {}
  virtual void OnClick(const PointerEvent&) {}  // Released over the same target, without a drag.
  virtual void OnPointerEnter(const PointerEvent&) {}
  virtual void OnPointerExit(const PointerEvent&) {}
  virtual void OnBeginDrag(const PointerEvent&) {}
  virtual void OnDrag(const PointerEvent&) {}
  virtual void OnEndDrag(const PointerEvent&) {}
  virtual void OnWheel(float /*lines*/) {}
  // What a drag or the wheel does not concern goes to the next target above in the tree (a button in a scroll view).
  virtual bool TakesDrags() const { return false; }
  virtual bool TakesWheel() const { return false; }
};

// The same as events, for scenes that bind them.
class PointerArea : public PointerTarget {
 public:
  Event<const PointerEvent&> Pressed, Released, Clicked, Entered, Exited, DragBegan, Dragged, DragEnded;
  bool takesDrags = false;

  void OnPointerDown(const PointerEvent& e) override { Pressed.Raise(e); }
  void OnPointerUp(const PointerEvent& e) override { Released.Raise(e); }
  void OnClick(const PointerEvent& e) override { Clicked.Raise(e); }
  void OnPointerEnter(const PointerEvent& e) override { Entered.Raise(e); }
  void OnPointerExit(const PointerEvent& e) override { Exited.Raise(e); }
  void OnBeginDrag(const PointerEvent& e) override { DragBegan.Raise(e); }
  void OnDrag(const PointerEvent& e) override { Dragged.Raise(e); }
  void OnEndDrag(const PointerEvent& e) override { DragEnded.Raise(e); }
  bool TakesDrags() const override { return takesDrags; }
};

// Finds things on the board by a point and the name of a layer, whatever lies above them.
class ProbeArea : public Component {
 public:
  explicit ProbeArea(std::string_view l) : layer(l) {}
  std::string_view layer;
};
Node* Probe(Vec2 place, std::string_view layer);

enum class Key { Escape, Enter, Space, Tab, Back, Left, Right, Up, Down, F11, Letter };

// The mouse, the fingers and the keyboard in this frame. Tests and scripts call the first group.
class Input {
 public:
  static Input& Get();

  void PressAt(Vec2 place, int finger = 0, bool isSecondary = false);
  void MoveTo(Vec2 place, int finger = 0);
  void ReleaseAt(Vec2 place, int finger = 0);
  void ClickAt(Vec2 place) { PressAt(place), ReleaseAt(place); }
  void Wheel(float lines);
  void PressKey(Key key, char letter = 0);
  void TypeText(std::string_view text);

  // Hands everything that has happened since the last frame to its targets, in order.
  void Dispatch();
  // An ordered list of the targets under a point, topmost first.
  std::vector<PointerTarget*> TargetsAt(Vec2 place) const;

  // The first finger or left button. Both can have happened in one frame.
  Vec2 Place() const { return place; }
  bool IsDown() const { return isDown; }
  bool WentDown() const { return wentDown; }
  bool WentUp() const { return wentUp; }
  // Every press that began in this frame.
  const std::vector<PointerEvent>& NewPresses() const { return newPresses; }
  bool WentDown(Key key, char letter = 0) const;

  Event<const PointerEvent&> AnyPressed, AnyReleased;  // After the target has had its call.

 private:
  struct Happening;
  std::vector<Happening> waiting;
  Vec2 place;
  bool isDown = false, wentDown = false, wentUp = false;
  std::vector<PointerEvent> newPresses;
  std::vector<std::pair<Key, char>> newKeys;
};
