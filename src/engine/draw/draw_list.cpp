#include "engine/draw/draw_list.h"

#include <algorithm>

#include "engine/input/pointer.h"
#include "engine/scene/world.h"

namespace {

constexpr Rect Everywhere{-1e6f, -1e6f, 2e6f, 2e6f};

}  // namespace

bool DrawItem::IsHitAt(Vec2 place) const {
  return target && clip.Contains(place) && target->Contains(transform.Inverse().Apply(place));
}

struct DrawList::Inherited {
  Transform transform;
  Rect clip = Everywhere;
  float alpha = 1;
  int order = 0;
  bool isInteractable = true;
  bool takesPointer = true;
};

const std::vector<DrawItem>& DrawList::Collect() {
  items.clear();
  Walk(*World::Get().SceneRoot().Parent(), {});
  Sort();
  return items;
}

void DrawList::Walk(Node& node, const Inherited& above) {
  if (!node.IsShown()) return;
  const std::optional<int> lifted = node.LiftedTo();
  Inherited here{.transform = above.transform * node.LocalTransform(),
                 // What is lifted leaves the window that it was seen through.
                 .clip = lifted ? Everywhere : above.clip,
                 .alpha = above.alpha * node.alpha,
                 .order = lifted ? *lifted : above.order + node.order,
                 .isInteractable = above.isInteractable && node.interactable,
                 .takesPointer = above.takesPointer && node.takesPointer};

  for (const auto& component : node.components) {
    const bool isDrawn = component->phases & phase::Draw;
    const bool isTarget = component->phases & phase::Point;
    if (!(isDrawn || isTarget) || !component->enabled) continue;
    items.push_back({.component = component.get(),
                     .transform = here.transform,
                     .clip = here.clip,
                     .alpha = here.alpha,
                     .order = here.order,
                     .isDrawn = isDrawn,
                     .isInteractable = here.isInteractable,
                     .target = isTarget && here.takesPointer ? static_cast<PointerTarget*>(component.get()) : nullptr});
  }

  if (node.clipsChildren) here.clip = Overlap(here.clip, here.transform.BoxAround(node.size));
  for (const auto& child : node.children) Walk(*child, here);
}

void DrawList::Sort() {
  const auto isBelow = [](const DrawItem& a, const DrawItem& b) { return a.order < b.order; };
  if (!std::is_sorted(items.begin(), items.end(), isBelow)) std::stable_sort(items.begin(), items.end(), isBelow);
}
