#pragma once

#include "engine/scene/component.h"

// Shakes its node and all that is in it. The node serves nothing else: its position is the shift. Shakes add up in
// strength and in time, within limits.
class CameraShake : public Component {
 public:
  // Shifts by up to `strength` canvas units, less and less for `seconds`.
  void ShakeCamera(float strength, float seconds);
  void Animate(float seconds) override;
  void OnHidden() override;

  float mostShift = 14;

 private:
  float strengthLeft = 0, secondsLeft = 0;
  float elapsed = 0;
};
