#pragma once

#include "engine/pointer.h"

// An area that is swiped over. It may lie above buttons: taps that are no swipes reach the button under them.
class SwipeInvoke : public PointerTarget {
 public:
  static constexpr float MinimumSwipeDistance = 20;

  Event<> SwipeUp, SwipeDown, SwipeLeft, SwipeRight;
  Event<> AnySwipe;  // After the one of its direction.

  bool TakesDrags() const override { return true; }
  void OnBeginDrag(const PointerEvent& e) override;
  void OnDrag(const PointerEvent& e) override;
  void OnEndDrag(const PointerEvent& e) override;
  void OnClick(const PointerEvent& e) override;

 private:
  enum class Direction { Up, Down, Left, Right, Invalid, Undefined };
  void Raise(Direction direction);

  Direction currentDirection = Direction::Undefined;
  Vec2 startPos;
  bool isOn = false;
};
