#pragma once

#include <vector>

#include "engine/scene/component.h"

// The controllers of the battle in play, for what strengthens them and lives longer than they do.
class GameControllers {
 public:
  void Register(std::vector<Ref<Component>> list) { controllers = std::move(list); }
  void Add(Component& controller) { controllers.emplace_back(controller); }

  // The first that is a T. None when the battle has no such controller, or is over.
  template <class T>
  T* Find() const {
    for (const Ref<Component>& controller : controllers) {
      if (T* found = dynamic_cast<T*>(controller.Get())) return found;
    }
    return nullptr;
  }

 private:
  std::vector<Ref<Component>> controllers;
};
