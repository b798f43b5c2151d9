#pragma once

#include "engine/scene/component.h"

class Animator;

// Stands at the edge of the battle and leans towards what the player taps.
class Slingshot : public Component {
 public:
  explicit Slingshot(Animator& a);

  void Sling(Vec2 towards);
  Vec2 Pouch() const;  // Where stones leave it.

 private:
  Ref<Animator> animator;
};
