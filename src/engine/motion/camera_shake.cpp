#include "engine/motion/camera_shake.h"

#include <algorithm>
#include <cmath>

#include "engine/scene/node.h"

namespace {
constexpr float MostSeconds = 1.5f;  // A busy battle asks for more than could ever be worked off.
}

void CameraShake::ShakeCamera(float strength, float seconds) {
  strengthLeft = std::min(strengthLeft + strength, mostShift);
  secondsLeft = std::min(secondsLeft + seconds, std::max(MostSeconds, seconds));
}

void CameraShake::Animate(float seconds) {
  if (secondsLeft == 0) return;
  if (seconds >= secondsLeft) return OnHidden();
  strengthLeft *= 1 - seconds / secondsLeft;
  secondsLeft -= seconds;
  elapsed += seconds;
  // Two swings that never meet look wild, and are the same at every frame rate.
  const Vec2 shift = Vec2{std::sin(elapsed * 73), std::sin(elapsed * 91 + 1.3f)} * strengthLeft;
  const float length = shift.Length();
  const Vec2 bounded = length > mostShift ? shift * (mostShift / length) : shift;
  node.position = {std::trunc(bounded.x), std::trunc(bounded.y)};  // Pictures stay sharp, and cheap to draw.
}

void CameraShake::OnHidden() {
  strengthLeft = secondsLeft = elapsed = 0;
  node.position = {};
}
