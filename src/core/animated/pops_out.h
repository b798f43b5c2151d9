#pragma once

#include "core/animated/tween_object.h"

// A prize that grows out of nothing, a little too far.
class PopsOut : public TweenObject {
 public:
  void Do();
};
