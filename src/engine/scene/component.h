#pragma once

#include "engine/base/callback.h"
#include "engine/base/geometry.h"
#include "engine/base/ref.h"
#include "engine/scene/routine.h"

class Node;
class Painter;

// What an object of the scene does or shows. Derive from it, override the hooks that matter and add it to a node.
class Component : public Referable {
 public:
  Component();
  virtual ~Component();

  // Once, when the object is first part of a shown scene: inside the call that builds it.
  virtual void Awake() {}
  // Once, before the first update, when all objects of the scene have woken.
  virtual void Start() {}
  // Once a frame while the object is shown and `enabled` is set. The frame time is capped.
  virtual void Update(float /*seconds*/) {}
  // Like Update, but after all updates, routines and tweens: for what plays clips.
  virtual void Animate(float /*seconds*/) {}
  // Once a frame before drawing: for what arranges its children.
  virtual void Layout() {}
  // Draws into the node's own space. Called only when somebody looks.
  virtual void Draw(Painter&) {}

  virtual void OnShown() {}
  virtual void OnHidden() {}
  virtual void OnDestroyed() {}
  virtual void OnAppPaused(bool /*paused*/) {}
  virtual void OnAppQuitting() {}

  // The first step runs inside this call. A routine ends with its object, and when its object is hidden.
  RoutineId StartRoutine(Routine routine);
  void StopRoutine(RoutineId id);
  void StopRoutines();
  // Calls later, in frame time. Stop it like a routine.
  RoutineId InvokeAfter(float seconds, Callback<> action);

  Node& node;
  bool enabled = true;

 private:
  friend class DrawList;
  friend class Node;
  friend class World;
  friend class RoutineRunner;

  bool awake = false;
  bool shown = false;  // Has heard OnShown, and no OnHidden since.
  bool started = false;
  int routineCount = 0;
  uint8_t phases = 0;
};
