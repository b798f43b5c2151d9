#pragma once

#include <string>

#include "engine/scene/node.h"

// Base of objects that are moved by tweens. A new tween under `tweenKey` replaces the object's last one, and never
// another object's.
class TweenObject : public Component {
 public:
  // For who has another base already.
  static std::string NewKey(const Node& node) { return node.Name() + "#" + std::to_string(nextId++); }

 protected:
  const std::string tweenKey = NewKey(node);

 private:
  static inline int nextId = 0;
};
