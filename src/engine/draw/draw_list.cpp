#include "engine/draw/draw_list.h"

#include <algorithm>

#include "engine/input/pointer.h"
#include "engine/scene/world.h"

namespace {

constexpr Rect Everywhere{-1e6f, -1e6f, 2e6f, 2e6f};

Rect Overlap(const Rect& a, const Rect& b) {
  const float left = std::max(a.x, b.x);
  const float top = std::max(a.y, b.y);
  return {left, top, std::max(0.f, std::min(a.x + a.w, b.x + b.w) - left),
          std::max(0.f, std::min(a.y + a.h, b.y + b.h) - top)};
}

Rect BoxAround(const Transform& transform, Vec2 size) {
  const Vec2 corner = transform.Apply({0, 0});
  const Vec2 right{transform.a * size.x, transform.b * size.x};
  const Vec2 down{transform.c * size.y, transform.d * size.y};
  return {corner.x + std::min(0.f, right.x) + std::min(0.f, down.x),
          corner.y + std::min(0.f, right.y) + std::min(0.f, down.y), std::abs(right.x) + std::abs(down.x),
          std::abs(right.y) + std::abs(down.y)};
}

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

const std::vector<DrawItem>& DrawList::Collect() { return Collect(*World::Get().SceneRoot().Parent()); }

const std::vector<DrawItem>& DrawList::Collect(Node& root) {
  items.clear();
  Walk(root, {});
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

  if (node.clipsChildren) here.clip = Overlap(here.clip, BoxAround(here.transform, node.size));
  for (const auto& child : node.children) Walk(*child, here);
}

void DrawList::Sort() {
  const auto isBelow = [](const DrawItem& a, const DrawItem& b) { return a.order < b.order; };
  if (!std::is_sorted(items.begin(), items.end(), isBelow)) std::stable_sort(items.begin(), items.end(), isBelow);
}
