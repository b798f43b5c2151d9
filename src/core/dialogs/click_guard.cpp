#include "core/dialogs/click_guard.h"

#include "engine/input/pointer.h"
#include "engine/scene/world.h"

void SwallowLateClicks(const Rect& box) {
  constexpr float Seconds = 0.35f;
  constexpr float Margin = 24;  // A close button stands out.
  constexpr int AboveAll = 20000;
  Node& guard = World::Get().SceneRoot().AddChild("click guard");
  guard.SetBox({box.x - Margin, box.y - Margin, box.w + 2 * Margin, box.h + 2 * Margin});
  guard.Lift(AboveAll);
  guard.Add<PointerTarget>().InvokeAfter(Seconds, Bind(guard, &Node::Destroy));
}
