#pragma once

#include "engine/scene/node.h"

// One living object of a kind that everybody may ask for:
//   class AudioManager : public Component, public Single<AudioManager> {
//     void Awake() override { if (!BecomeInstance(*this)) return; ... }
template <class T>
class Single {
 public:
  // None before it has woken and as soon as it is destroyed.
  static T* Instance() { return instance.Get(); }

 protected:
  // False when another one lives already: this object is then destroyed, and its Awake must return at once.
  static bool BecomeInstance(T& self) {
    if (instance && !(instance == &self)) {
      self.node.Destroy();
      return false;
    }
    instance = self;
    return true;
  }

 private:
  static inline Ref<T> instance;
};
