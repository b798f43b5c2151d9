#include "core/dialogs/click_guard.h"

#include <algorithm>

#include "core/ui/layers.h"
#include "engine/input/pointer.h"
#include "engine/scene/world.h"

namespace {

constexpr float Seconds = 0.35f;
constexpr float MostSeconds = 1.5f;

class ClickGuard : public PointerTarget {
 public:
  explicit ClickGuard(bool isProlonged) : isProlongedByClicks(isProlonged) {}

  void OnPointerDown(const PointerEvent&) override {
    if (isProlongedByClicks) end = std::min(age + Seconds, MostSeconds);
  }
  void Update(float seconds) override {
    age += seconds;
    if (age >= end) node.Destroy();
  }

 private:
  const bool isProlongedByClicks;
  float age = 0, end = Seconds;
};

void AddGuard(const Rect& box, bool isProlongedByClicks) {
  constexpr float Margin = 24;  // A close button stands out.
  Node& guard = World::Get().SceneRoot().AddChild("click guard");
  guard.SetBox({box.x - Margin, box.y - Margin, box.w + 2 * Margin, box.h + 2 * Margin});
  guard.Lift(layer::ClickGuard);
  guard.Add<ClickGuard>(isProlongedByClicks);
}

}  // namespace

void SwallowLateClicks(const Rect& box) { AddGuard(box, false); }
void SwallowTapping(const Rect& box) { AddGuard(box, true); }
