#include "core/dialogs/click_guard.h"

#include <algorithm>

#include "core/ui/layers.h"
#include "engine/input/input.h"
#include "engine/scene/world.h"
#include "engine/widgets/button.h"

namespace {

// Goes after a pause without clicks, wherever they land, or after `most` seconds.
class ClickGuard : public PointerTarget {
 public:
  ClickGuard(float pauseSeconds, float mostSeconds) : pause(pauseSeconds), most(mostSeconds) {}

  void Update(float seconds) override {
    if (Input::Get().WentDown()) end = std::min(age + pause, most);
    age += seconds;
    if (age >= end) node.Destroy();
  }

 private:
  const float pause, most;
  float age = 0, end = pause;
};

Rect WithMargin(const Rect& box) {
  constexpr float Margin = 24;  // A close button stands out.
  return {box.x - Margin, box.y - Margin, box.w + 2 * Margin, box.h + 2 * Margin};
}

void AddGuard(const Rect& box, float pause, float most) {
  Node& guard = World::Get().SceneRoot().AddChild("click guard");
  guard.SetBox(box);
  guard.Lift(layer::ClickGuard);
  guard.Add<ClickGuard>(pause, most);
}

}  // namespace

// Whoever has brought this about with a click may go on at once, but for a second click on the same button.
void SwallowLateClicks(const Rect& box) {
  const Button* clicked = Button::UnderClick();
  AddGuard(clicked ? Overlap(WithMargin(box), clicked->node.WorldBox()) : WithMargin(box), 0.35f, 0.35f);
}

void SwallowTapping(const Rect& box, float mostSeconds) { AddGuard(WithMargin(box), 0.7f, mostSeconds); }
