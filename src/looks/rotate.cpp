#include "looks/rotate.h"

#include <cmath>
#include <numbers>

#include "engine/scene/node.h"

namespace {
constexpr float DegreesPerSecond = 100;
}  // namespace

void Rotate::Start() { width = node.scale.x; }

void Rotate::Update(float seconds) {
  angle = std::fmod(angle + DegreesPerSecond * seconds, 360.f);
  node.scale.x = width * std::cos(angle * std::numbers::pi_v<float> / 180);
}
