#pragma once

#include "engine/input/pointer.h"

// An area that is swiped over. It may lie above buttons: taps that are no swipes reach the button under them.
class SwipeInvoke : public PointerTarget {
 public:
  static constexpr float MinimumSwipeDistance = 20;

  Event<> SwipeUp, SwipeDown, SwipeLeft, SwipeRight;
  Event<> AnySwipe;  // After the one of its direction.

  bool TakesDrags() const override { return true; }
  void OnEndDrag(const PointerEvent& e) override;
  void OnClick(const PointerEvent& e) override;
};
