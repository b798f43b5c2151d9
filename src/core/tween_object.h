#pragma once

#include <string>

#include "engine/node.h"

// Base of objects that are moved by tweens. Under `tweenKey`, or keys that begin with it, a new tween replaces one of
// the same object and never another's.
class TweenObject : public Component {
 protected:
  const std::string tweenKey = node.Name() + "#" + std::to_string(nextId++);

 private:
  static inline int nextId = 0;
};
