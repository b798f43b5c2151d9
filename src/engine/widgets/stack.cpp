#include "engine/widgets/stack.h"

#include "engine/scene/node.h"

void Arranger::Arrange() {
  std::vector<Node*> shown;
  for (const auto& child : node.Children()) {
    if (!child->IsShownSelf()) continue;
    if (auto* inner = child->Get<Arranger>()) inner->Arrange();
    shown.push_back(child.get());
  }
  Place(shown);
}

namespace {

float StartOf(Side side, float room) { return side == Side::Start ? 0 : side == Side::Middle ? room / 2 : room; }

}  // namespace

void Stack::Place(const std::vector<Node*>& children) {
  const auto along = [this](Vec2& v) -> float& { return axis == Axis::Row ? v.x : v.y; };
  const auto across = [this](Vec2& v) -> float& { return axis == Axis::Row ? v.y : v.x; };

  float length = 0;
  for (Node* child : children) length += along(child->size);
  if (!children.empty()) length += rules.gap * static_cast<float>(children.size() - 1);
  if (rules.fits) along(node.size) = length;

  float place = StartOf(rules.along, along(node.size) - length);
  for (Node* child : children) {
    along(child->position) = place;
    across(child->position) = StartOf(rules.across, across(node.size) - across(child->size));
    place += along(child->size) + rules.gap;
  }
}
