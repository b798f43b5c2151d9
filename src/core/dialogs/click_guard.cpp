#include "core/dialogs/click_guard.h"

#include <algorithm>

#include "core/ui/layers.h"
#include "engine/input/pointer.h"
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

void AddGuard(const Rect& box, float pause, float most) {
  constexpr float Margin = 24;  // A close button stands out.
  Node& guard = World::Get().SceneRoot().AddChild("click guard");
  guard.SetBox({box.x - Margin, box.y - Margin, box.w + 2 * Margin, box.h + 2 * Margin});
  guard.Lift(layer::ClickGuard);
  guard.Add<ClickGuard>(pause, most);
}

}  // namespace

void SwallowLateClicks(const Rect& box) { AddGuard(box, 0.35f, 0.35f); }
void SwallowTapping(const Rect& box, float mostSeconds) { AddGuard(box, 0.7f, mostSeconds); }
