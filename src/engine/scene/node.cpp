#include "engine/scene/node.h"

#include <algorithm>
#include <numbers>

#include "engine/scene/world.h"

Node*& NodeUnderConstruction() {
  static Node* node = nullptr;
  return node;
}

Node::Node(std::string nodeName, Node* nodeParent)
    : name(std::move(nodeName)), parent(nodeParent), shown(!nodeParent || nodeParent->shown) {}

Node::~Node() = default;

Node& Node::AddChild(std::string childName) {
  return *children.emplace_back(std::unique_ptr<Node>(new Node(std::move(childName), this)));
}

Node& Node::Build(std::string childName, const Builder& builder) {
  Node& child = AddChild(std::move(childName));
  World::Get().Fill(child, builder);
  return child;
}

void Node::Attach(std::unique_ptr<Component> component, uint8_t phases) {
  component->phases = phases;
  Component& added = *components.emplace_back(std::move(component));
  World::Get().Join(added);
}

void Node::Destroy() {
  if (destroyed || !parent) return;
  std::vector<Component*> gone;
  MarkDestroyed(gone);
  World& world = World::Get();
  for (Component* component : gone) world.End(*component);
  VanishAll();
  world.destroyedNodes.push_back(TakeFromParent());
}

std::unique_ptr<Node> Node::TakeFromParent() {
  auto& siblings = parent->children;
  const auto place = std::find_if(siblings.begin(), siblings.end(), [&](const auto& n) { return n.get() == this; });
  std::unique_ptr<Node> self = std::move(*place);
  siblings.erase(place);
  return self;
}

void Node::MarkDestroyed(std::vector<Component*>& gone) {
  destroyed = true;
  shown = false;
  for (const auto& component : components) gone.push_back(component.get());
  for (const auto& child : children) child->MarkDestroyed(gone);
}

void Node::VanishAll() {
  Vanish();
  for (const auto& component : components) component->Vanish();
  for (const auto& child : children) child->VanishAll();
}

Node* Node::FindChild(std::string_view wanted) const {
  for (const auto& child : children) {
    if (child->name == wanted) return child.get();
  }
  for (const auto& child : children) {
    if (Node* found = child->FindChild(wanted)) return found;
  }
  return nullptr;
}

void Node::SetParent(Node& newParent, KeepPlace keep) {
  if (parent == &newParent || destroyed) return;
  const Transform world = WorldTransform();
  newParent.children.push_back(TakeFromParent());
  parent = &newParent;

  if (keep == KeepPlace::World) {
    const Transform local = newParent.WorldTransform().Inverse() * world;
    const float width = std::hypot(local.a, local.b);
    angle = std::atan2(local.b, local.a) * 180 / std::numbers::pi_v<float>;
    scale = {width, width == 0 ? 0 : (local.a * local.d - local.b * local.c) / width};
    position = local.Apply(pivot * size) - pivot * size;
  }
  RefreshShown();
}

void Node::MoveToIndex(size_t index) {
  std::unique_ptr<Node> self = TakeFromParent();
  auto& siblings = parent->children;
  siblings.insert(siblings.begin() + static_cast<std::ptrdiff_t>(std::min(index, siblings.size())), std::move(self));
}

void Node::SurviveSceneChange() { SetParent(World::Get().KeptRoot()); }

void Node::SetShown(bool value) {
  if (shownSelf == value) return;
  shownSelf = value;
  RefreshShown();
}

void Node::RefreshShown() {
  std::vector<Component*> changed;
  CollectShownChanges(changed);
  World& world = World::Get();
  for (Component* component : changed) {
    if (component->node.shown) {
      world.NotifyShown(*component);
    } else {
      world.NotifyHidden(*component);
    }
  }
}

void Node::CollectShownChanges(std::vector<Component*>& changed) {
  const bool now = shownSelf && !destroyed && (!parent || parent->shown);
  if (now == shown) return;
  shown = now;
  for (const auto& component : components) changed.push_back(component.get());
  for (const auto& child : children) child->CollectShownChanges(changed);
}

Transform Node::WorldTransform() const {
  return parent ? parent->WorldTransform() * LocalTransform() : LocalTransform();
}

Vec2 Node::WorldPosition() const { return WorldTransform().Apply(pivot * size); }

void Node::SetWorldPosition(Vec2 place) {
  position = (parent ? parent->WorldTransform().Inverse().Apply(place) : place) - pivot * size;
}

Rect Node::WorldBox() const { return WorldTransform().BoxAround(size); }
