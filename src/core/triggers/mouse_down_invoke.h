#pragma once

#include "engine/input/input.h"

// Tells of each press and its place, whatever lies there.
class MouseDownInvoke : public Component {
 public:
  void Update(float) override {
    if (Input::Get().WentDown()) invokeList.Raise(Input::Get().Place());
  }

  Event<Vec2> invokeList;
};
