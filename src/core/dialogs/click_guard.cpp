#include "core/dialogs/click_guard.h"

#include <algorithm>

#include "core/ui/layers.h"
#include "engine/input/input.h"
#include "engine/scene/world.h"

namespace {

// Goes after a pause without clicks, or after `most` seconds.
class ClickGuard : public PointerTarget {
 public:
  ClickGuard(float pauseSeconds, float mostSeconds) : pause(pauseSeconds), most(mostSeconds) {}

  void OnPointerDown(const PointerEvent&) override { end = std::min(age + pause, most); }
  void Update(float seconds) override {
    age += seconds;
    if (age >= end) node.Destroy();
  }

 private:
  const float pause, most;
  float age = 0, end = pause;
};

}  // namespace

void SwallowLateClicks(const Rect& box, float seconds) {
  constexpr float Slip = 24;  // Between the two clicks. A close button also stands out from its box by so much.
  const auto around = [](const Rect& r) { return Rect{r.x - Slip, r.y - Slip, r.w + 2 * Slip, r.h + 2 * Slip}; };
  const Vec2 pointer = Input::Get().Place();
  Node& guard = World::Get().SceneRoot().AddChild("click guard");
  guard.SetBox(Overlap(around(box), around({pointer.x, pointer.y})));
  guard.Lift(layer::ClickGuard);
  guard.Add<ClickGuard>(seconds, seconds);
}

void SwallowTapping(Node& control, float mostSeconds) {
  Node& guard = control.AddChild("click guard");
  guard.size = control.size;
  guard.Add<ClickGuard>(0.7f, mostSeconds);
}

void SwallowTappingOnCosts() {
  for (const PointerTarget* target : Input::Get().TargetsAt(Input::Get().Place())) {
    if (target->node.Get<Costly>()) SwallowTapping(target->node, 1.5f);
  }
}
