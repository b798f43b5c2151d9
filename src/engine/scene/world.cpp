#include "engine/scene/world.h"

#include <cstdlib>

namespace {
World* current = nullptr;
}

World& World::Get() {
  if (!current) std::abort();  // No object lives outside of a world.
  return *current;
}

World::World() {
  current = this;
  root.reset(new Node("root", nullptr));
  sceneRoot = &root->AddChild("scene");
  keptRoot = &root->AddChild("kept");
}

World::~World() {
  sceneRoot->Destroy();
  keptRoot->Destroy();
  destroyedNodes.clear();
  root.reset();
  current = nullptr;
}

void World::Join(Component& component) {
  all.push_back(&component);
  if (component.phases & phase::Update) updating.push_back(&component);
  if (component.phases & phase::Animate) animating.push_back(&component);
  if (component.phases & phase::Layout) arranging.push_back(&component);
  if (building > 0) {
    toWake.push_back(&component);
  } else if (component.node.IsShown()) {
    NotifyShown(component);
  }
}

void World::Fill(Node& node, const Node::Builder& builder) {
  ++building;
  builder(node);
  --building;
  if (building > 0) return;
  const std::vector<Component*> built = std::exchange(toWake, {});
  for (Component* component : built) {
    if (component->node.IsShown()) NotifyShown(*component);
  }
}

void World::NotifyShown(Component& component) {
  if (component.shown || !component.node.IsShown()) return;
  if (!component.awake) {
    if (building > 0) return;  // Wakes when all of it stands.
    component.awake = true;
    component.Awake();
    if (!component.node.IsShown()) return;  // It hid or destroyed itself.
  }
  component.shown = true;
  if (!component.started) toStart.push_back(&component);
  component.OnShown();
}

void World::NotifyHidden(Component& component) {
  if (component.routineCount > 0) routines.StopAllOf(component);
  if (!component.shown) return;
  component.shown = false;
  component.OnHidden();
}

void World::End(Component& component) {
  NotifyHidden(component);
  if (component.awake) component.OnDestroyed();
}

void World::StartNewObjects() {
  for (const Ref<Component>& late : std::exchange(lastToStart, {})) {
    if (std::erase(toStart, late.Get()) > 0) toStart.push_back(late.Get());
  }
  for (size_t i = 0; i < toStart.size(); ++i) {
    Component& component = *toStart[i];
    if (component.started || !component.shown) continue;
    component.started = true;
    component.Start();
  }
  toStart.clear();
}

template <class F>
void World::ForEach(const std::vector<Component*>& objects, F call) {
  const size_t count = objects.size();  // Who joins now takes part from the next frame on.
  for (size_t i = 0; i < count; ++i) {
    Component& component = *objects[i];
    if (component.shown && component.enabled && component.started) call(component);
  }
}

void World::Frame(float seconds) {
  now += seconds;
  StartNewObjects();
  ForEach(updating, [&](Component& c) { c.Update(seconds); });
  routines.Frame();
  tweens.Frame(seconds);
  ForEach(animating, [&](Component& c) { c.Animate(seconds); });
  FreeDestroyed();
}

void World::Layout() {
  const size_t count = arranging.size();
  for (size_t i = 0; i < count; ++i) {
    if (arranging[i]->shown) arranging[i]->Layout();
  }
}

void World::FreeDestroyed() {
  if (destroyedNodes.empty()) return;
  const auto isGone = [](const Component* component) { return component->node.IsDestroyed(); };
  for (auto* list : {&all, &updating, &animating, &arranging, &toWake, &toStart}) std::erase_if(*list, isGone);
  // What is freed may hold the last word of something else that is given up by it.
  while (!destroyedNodes.empty()) std::exchange(destroyedNodes, {}).clear();
}

void World::ReplaceScene(const Node::Builder& builder, const std::function<void()>& loaded) {
  sceneRoot->Destroy();
  FreeDestroyed();
  sceneRoot = &root->AddChild("scene");
  sceneRoot->MoveToIndex(0);
  Fill(*sceneRoot, builder);
  if (loaded) loaded();
}

template <class F>
void World::TellAll(F call) {
  const std::vector<Component*> objects = all;
  for (Component* component : objects) {
    if (component->awake && !component->node.IsDestroyed()) call(*component);
  }
}

void World::NotifyPaused(bool paused) {
  TellAll([&](Component& c) { c.OnAppPaused(paused); });
}

void World::NotifyQuitting() {
  TellAll([](Component& c) { c.OnAppQuitting(); });
}
