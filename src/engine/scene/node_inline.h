#pragma once

// Templates of Node. Include engine/scene/node.h.

class PointerTarget;

namespace phase {
constexpr uint8_t Update = 1, Animate = 2, Layout = 4, Draw = 8, Point = 16;

// Only what overrides a hook of the frame is called for it.
template <class T>
constexpr uint8_t Of() {
  uint8_t result = 0;
  if constexpr (!std::is_same_v<decltype(&T::Update), void (Component::*)(float)>) result |= Update;
  if constexpr (!std::is_same_v<decltype(&T::Animate), void (Component::*)(float)>) result |= Animate;
  if constexpr (!std::is_same_v<decltype(&T::Layout), void (Component::*)()>) result |= Layout;
  if constexpr (!std::is_same_v<decltype(&T::Draw), void (Component::*)(Painter&)>) result |= Draw;
  if constexpr (std::is_base_of_v<PointerTarget, T>) result |= Point;
  return result;
}
}  // namespace phase

// The node that a component under construction belongs to.
Node*& NodeUnderConstruction();

template <class T, class... Args>
T& Node::Add(Args&&... args) {
  Node* const outer = std::exchange(NodeUnderConstruction(), this);
  auto component = std::make_unique<T>(std::forward<Args>(args)...);
  NodeUnderConstruction() = outer;
  T& result = *component;
  Attach(std::move(component), phase::Of<T>());
  return result;
}

template <class T>
T* Node::Get() const {
  for (const auto& component : components) {
    if (auto* found = dynamic_cast<T*>(component.get())) return found;
  }
  return nullptr;
}

template <class T>
std::vector<T*> Node::GetAll() const {
  std::vector<T*> result;
  for (const auto& component : components) {
    if (auto* found = dynamic_cast<T*>(component.get())) result.push_back(found);
  }
  return result;
}

template <class T>
T* Node::GetInChildren() const {
  if (T* found = Get<T>()) return found;
  for (const auto& child : children) {
    if (T* found = child->GetInChildren<T>()) return found;
  }
  return nullptr;
}

template <class T>
std::vector<T*> Node::GetAllInChildren() const {
  std::vector<T*> result = GetAll<T>();
  for (const auto& child : children) {
    for (T* found : child->GetAllInChildren<T>()) result.push_back(found);
  }
  return result;
}

template <class T>
T* Node::GetInParents() const {
  for (const Node* node = this; node; node = node->parent) {
    if (T* found = node->Get<T>()) return found;
  }
  return nullptr;
}
