#pragma once

#include <optional>

#include "engine/scene/node.h"

// Lifts an object above a lesson's shade, where it is bright and can be pressed, and puts it back as it was.
class BringFrontTask {
 public:
  BringFrontTask(Node& target, int bringFrontValue) : object(target), originalOrder(target.LiftedTo()) {
    target.Lift(bringFrontValue);
  }

  void ResetBringFront() {
    if (!object) return;
    if (originalOrder) {
      object->Lift(*originalOrder);
    } else {
      object->PutBack();
    }
    object = nullptr;
  }

 private:
  Ref<Node> object;
  std::optional<int> originalOrder;
};
