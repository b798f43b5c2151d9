#pragma once

#include "engine/scene/component.h"

// Turns its node about the upright axis, like a coin on a table.
class Rotate : public Component {
 public:
  void Start() override;
  void Update(float seconds) override;

 private:
  float width = 1;  // Its scale when it faces us.
  float angle = 0;  // Degrees.
};
