#pragma once

#include <vector>

#include "engine/scene/component.h"

// Shakes its node and all that is in it. The node serves nothing else: its position is the shift. Shakes add up, within
// limits.
class CameraShake : public Component {
 public:
  // Shifts by up to `strength` canvas units, less and less for `seconds`.
  void ShakeCamera(float strength, float seconds);
  void Animate(float seconds) override;
  void OnHidden() override;

  float mostShift = 14;

 private:
  struct Shaking {
    float strength = 0, seconds = 0, elapsed = 0;
  };
  std::vector<Shaking> shakes;
};
