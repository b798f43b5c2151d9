#include "core/animated/motion.h"

#include <algorithm>
#include <cmath>
#include <numbers>

#include "engine/draw/sprite.h"
#include "engine/scene/world.h"
#include "engine/text/label.h"
#include "engine/widgets/button.h"

namespace {

constexpr double BeckonSeconds = 0.8;
constexpr float RollSeconds = 0.3f;
constexpr float RollDistance = 22;

float HalfWave(float progress) { return std::sin(progress * std::numbers::pi_v<float>); }

}  // namespace

void Bump::Do(float reach, float seconds) {
  const auto step = [this, reach](float progress, float) {
    const float scale = 1 + (reach - 1) * HalfWave(progress);
    node.scale = {scale, scale};
  };
  World::Get().tweens.Start(*this, tweenKey, Tween<float>{0, 1, seconds, Easing::CubicOut, step});
}

void Beckon::SetOn(bool value) {
  if (isOn == value) return;
  isOn = value;
  node.scale = {1, 1};
}

// All in step. They rest half of the time.
void Beckon::Update(float) {
  if (!isOn) return;
  const float wave =
      HalfWave(static_cast<float>(std::min(1., std::fmod(World::Get().Now(), 2 * BeckonSeconds) / BeckonSeconds)));
  const float scale = 1 + (reach - 1) * wave * wave;
  node.scale = {scale, scale};
}

void BrightenWith(Button& button, Image& picture) {
  constexpr float Brighter = 0.12f;
  button.StateChanged.Add([&button, &picture] { picture.look.whiteness = button.IsHovered() ? Brighter : 0; });
}

RollingText::RollingText(Label& now, Label& before) : current(now), leaving(before) {}

void RollingText::SetText(const std::string& text) {
  if (current->Text() == text) return;
  const bool isFirst = current->Text().empty();
  leaving->SetText(current->Text());
  current->SetText(text);
  const auto step = [this](float progress, float) {
    current->node.position.y = (progress - 1) * RollDistance;
    current->node.alpha = progress;
    leaving->node.position.y = progress * RollDistance;
    leaving->node.alpha = 1 - progress;
  };
  step(isFirst ? 1 : 0, 0);
  if (!isFirst) World::Get().tweens.Start(*this, tweenKey, Tween<float>{0, 1, RollSeconds, Easing::CubicOut, step});
}
