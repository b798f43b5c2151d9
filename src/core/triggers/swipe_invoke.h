#pragma once

#include "engine/input/pointer.h"

// An area that is swiped over. It may lie above buttons: taps that are no swipes reach the button under them.
class SwipeInvoke : public PointerTarget {
 public:
  enum class Direction { Up, Down, Left, Right, Invalid = 421, Undefined };

  static constexpr float MinimumSwipeDistance = 20;

  Event<> SwipeUp, SwipeDown, SwipeLeft, SwipeRight;
  Event<> AnySwipe;  // After the one of its direction, and also without one.

  bool TakesDrags() const override { return true; }
  void OnBeginDrag(const PointerEvent&) override { currentDirection = Direction::Undefined; }
  void OnDrag(const PointerEvent& e) override;
  void OnEndDrag(const PointerEvent& e) override;
  void OnClick(const PointerEvent& e) override;

 private:
  Direction currentDirection = Direction::Undefined;
};
