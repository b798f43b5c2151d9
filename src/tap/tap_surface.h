#pragma once

#include <vector>

#include "engine/input/pointer.h"

class TapController;

// Lies below everything that can be pressed in a battle: what nobody else takes is a tap.
class TapSurface : public PointerTarget {
 public:
  explicit TapSurface(TapController& t);
  void OnPointerDown(const PointerEvent& press) override;
  void Update(float seconds) override;
  bool IsBeingTapped() const;

 private:
  Ref<TapController> tap;
  std::vector<Vec2> newTouches;  // Of this frame.
  double lastTouch = -1;
};
