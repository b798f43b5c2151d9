#pragma once

#include <memory>
#include <vector>

#include "engine/motion/tween.h"
#include "engine/scene/node.h"
#include "engine/scene/routine.h"

// All living objects and what happens to them in a frame.
class World {
 public:
  World();
  ~World();
  static World& Get();

  // The scene's objects, and those that survive a change of scene.
  Node& SceneRoot() { return *sceneRoot; }
  Node& KeptRoot() { return *keptRoot; }

  // Starts, updates, routines, tweens, clips, destruction.
  void Frame(float seconds);
  void Layout();

  // Destroys the old scene completely, then builds the new one: its objects wake, `loaded` is called, they start in
  // the next frame.
  void ReplaceScene(const Node::Builder& builder, const std::function<void()>& loaded);

  // Said when it wakes, the object starts after all that have woken with it. Several do so in the order of asking.
  void StartLast(Component& component) { lastToStart.emplace_back(component); }

  void NotifyPaused(bool paused);
  void NotifyQuitting();

  // Sum of all frame times, in seconds.
  double Now() const { return now; }

  RoutineRunner routines;
  Tweens tweens;

 private:
  friend class Node;

  void Join(Component& component);
  // Its objects wake when all of it stands, and all that it is a part of.
  void Fill(Node& node, const Node::Builder& builder);
  void NotifyShown(Component& component);
  void NotifyHidden(Component& component);
  void End(Component& component);
  void StartNewObjects();
  void FreeDestroyed();
  template <class F>
  void ForEach(const std::vector<Component*>& objects, F call);
  template <class F>
  void TellAll(F call);

  std::unique_ptr<Node> root;
  Node* sceneRoot = nullptr;
  Node* keptRoot = nullptr;

  // All objects in the order of their creation, and those of them that take part in a phase of the frame.
  std::vector<Component*> all, updating, animating, arranging;
  std::vector<Component*> toWake, toStart;
  std::vector<Ref<Component>> lastToStart;
  std::vector<std::unique_ptr<Node>> destroyedNodes;
  int building = 0;
  double now = 0;
};
