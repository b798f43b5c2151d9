#pragma once

#include <functional>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "engine/base/geometry.h"
#include "engine/base/named_enum.h"
#include "engine/base/ref.h"

NAMED_ENUM(Easing, Linear, QuadraticOut, CubicOut, QuinticOut, CubicIn, SineInOut, BackOut)

float Ease(Easing easing, float progress);

// Leads a value from one end to the other: a Vec2, a float, or whatever can be blended with Lerp.
template <class T>
struct Tween {
  T from;
  T to;
  float seconds = 0;
  Easing easing = Easing::Linear;
  std::function<void(T value, float progress)> step{};
  std::function<void()> done{};
};

// All running tweens, each under a text key. A new one under the same key stops the old one where it is, without its
// end action. A tween ends silently with its owner.
class Tweens {
 public:
  template <class T, class Owner>
  void Start(Owner& owner, std::string key, Tween<T> tween) {
    auto step = [tween](float progress) {
      if (tween.step) tween.step(Lerp(tween.from, tween.to, Ease(tween.easing, progress)), progress);
    };
    StartSteps(Ref<const Referable>(owner), std::move(key), tween.seconds, std::move(step), std::move(tween.done));
  }
  void Stop(std::string_view key);
  bool IsRunning(std::string_view key) const;
  void Frame(float seconds);

 private:
  struct Running {
    Ref<const Referable> owner;
    std::string key;
    float seconds;
    float elapsed;
    std::function<void(float)> step;
    std::function<void()> done;
  };

  void StartSteps(Ref<const Referable> owner, std::string key, float seconds, std::function<void(float)> step,
                  std::function<void()> done);

  std::vector<std::shared_ptr<Running>> running;
};
