#include "engine/motion/tween.h"

#include <algorithm>
#include <cmath>
#include <numbers>

float Ease(Easing easing, float progress) {
  const float left = 1 - progress;
  switch (easing) {
    case Easing::Linear:
      return progress;
    case Easing::QuadraticOut:
      return 1 - left * left;
    case Easing::CubicOut:
      return 1 - left * left * left;
    case Easing::QuinticOut:
      return 1 - left * left * left * left * left;
    case Easing::CubicIn:
      return progress * progress * progress;
    case Easing::SineInOut:
      return 0.5f - 0.5f * std::cos(progress * std::numbers::pi_v<float>);
    case Easing::BackOut:
      return 1 - left * left * (2.70158f * left - 1.70158f);
  }
  return progress;
}

void Tweens::StartSteps(Ref<const Referable> owner, std::string key, float seconds, std::function<void(float)> step,
                        std::function<void()> done) {
  Stop(key);
  running.push_back(std::make_shared<Running>(
      Running{std::move(owner), std::move(key), seconds, 0, std::move(step), std::move(done)}));
}

void Tweens::Stop(std::string_view key) {
  std::erase_if(running, [&](const auto& tween) { return tween->key == key; });
}

bool Tweens::IsRunning(std::string_view key) const {
  return std::any_of(running.begin(), running.end(), [&](const auto& tween) { return tween->key == key; });
}

void Tweens::Frame(float seconds) {
  // A step or an end may start and stop others.
  const auto atStart = running;
  for (const auto& tween : atStart) {
    if (std::find(running.begin(), running.end(), tween) == running.end()) continue;
    tween->elapsed += seconds;
    const bool isOver = tween->elapsed >= tween->seconds;
    if (tween->owner) tween->step(isOver ? 1 : tween->elapsed / tween->seconds);
    if (!isOver && tween->owner) continue;
    if (std::erase(running, tween) > 0 && tween->owner && tween->done) tween->done();
  }
}
