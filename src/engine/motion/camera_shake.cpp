#include "engine/motion/camera_shake.h"

#include "engine/scene/node.h"

void CameraShake::ShakeCamera(float strength, float seconds) { shakes.push_back({strength, seconds}); }

void CameraShake::Animate(float seconds) {
  if (shakes.empty()) return;
  for (Shaking& shake : shakes) shake.elapsed += seconds;
  std::erase_if(shakes, [](const Shaking& shake) { return shake.elapsed >= shake.seconds; });

  Vec2 shift;
  for (const Shaking& shake : shakes) {
    const float left = shake.strength * (1 - shake.elapsed / shake.seconds);
    // Two swings that never meet look wild, and are the same at every frame rate.
    shift += {std::sin(shake.elapsed * 73) * left, std::sin(shake.elapsed * 91 + 1.3f) * left};
  }
  const float length = shift.Length();
  node.position = length > mostShift ? shift * (mostShift / length) : shift;
}

void CameraShake::OnHidden() {
  shakes.clear();
  node.position = {};
}
