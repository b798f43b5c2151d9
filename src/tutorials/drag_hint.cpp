#include "tutorials/drag_hint.h"

#include <algorithm>
#include <cmath>

#include "engine/input/input.h"
#include "engine/motion/tween.h"

namespace {

constexpr float GripSeconds = 0.45f, WaySeconds = 0.9f, RestSeconds = 0.55f, VanishSeconds = 0.2f;
constexpr float RoundSeconds = GripSeconds + WaySeconds + RestSeconds;
constexpr float GrippingScale = 0.85f;

float Share(float part, float whole) { return std::clamp(part / whole, 0.f, 1.f); }

}  // namespace

void DragHint::Show(Node& from, Node& to) {
  start = from;
  end = to;
  time = 0;
  node.alpha = 0;
  node.Show();
}

void DragHint::Update(float seconds) {
  if (!start || !end) return Hide();
  time = Input::Get().IsDown() ? 0 : std::fmod(time + seconds, RoundSeconds);
  const float way = Ease(Easing::SineInOut, Share(time - GripSeconds, WaySeconds));
  node.SetWorldPosition(Lerp(start->WorldBox().Centre(), end->WorldBox().Centre(), way));
  node.scale = Vec2{1, 1} * Lerp(1.f, GrippingScale, Share(time, GripSeconds));
  node.alpha = Share(std::min(time, RoundSeconds - time), VanishSeconds);
}
