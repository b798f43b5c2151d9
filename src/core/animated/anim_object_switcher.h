#pragma once

#include <vector>

#include "engine/scene/component.h"

// Something with two looks, of which one is shown: the first for false, the last for true. A look that comes plays its
// clip "Start", if it has an Animator.
class AnimObjectSwitcher : public Component {
 public:
  explicit AnimObjectSwitcher(std::vector<Ref<Node>> looks) : instances(std::move(looks)) {}

  void SetState(bool value);

 private:
  static void FalseThis(Node& look);
  static void TrueThis(Node& look);

  std::vector<Ref<Node>> instances;
};
