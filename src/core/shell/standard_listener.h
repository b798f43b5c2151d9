#pragma once

#include "core/util/dictionaries.h"
#include "engine/input/input.h"
#include "engine/scene/single.h"

// Keys that mean something in every scene. They are silent while somebody types.
class StandardListener : public Component, public Single<StandardListener> {
 public:
  void AssignKeyCode(Key key, Callback<> act);
  void RemoveKeyCode(Key key, const Callback<>& act);

  void Awake() override;
  void Update(float seconds) override;

 private:
  EventDictionary<Key> keys;
};
