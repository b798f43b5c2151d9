#pragma once

#include "engine/input/input.h"
#include "engine/scene/node.h"

namespace devtools {

// Shows where on the canvas a press arrives.
class DragPointtest : public Component {
 public:
  explicit DragPointtest(Node& marker) : target(marker) {}

  void Update(float) override {
    if (Input::Get().WentDown()) target->SetWorldPosition(Input::Get().Place());
  }

 private:
  Ref<Node> target;
};

}  // namespace devtools
