#include "engine/input/pointer.h"

#include "engine/scene/world.h"

bool PointerTarget::Contains(Vec2 local) const { return Rect{0, 0, node.size.x, node.size.y}.Contains(local); }

bool MayReact(const Node& node) { return node.interactable && (!node.Parent() || MayReact(*node.Parent())); }

Node* Probe(Vec2 place, std::string_view layer) {
  for (ProbeArea* area : World::Get().SceneRoot().GetAllInChildren<ProbeArea>()) {
    const Node& node = area->node;
    if (!area->enabled || area->layer != layer || !node.IsShown()) continue;
    const Vec2 local = node.WorldTransform().Inverse().Apply(place);
    if (Rect{0, 0, node.size.x, node.size.y}.Contains(local)) return &area->node;
  }
  return nullptr;
}
