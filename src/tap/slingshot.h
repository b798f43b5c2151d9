#pragma once

#include "engine/scene/component.h"

// Lies at the edge of the battle, comes to each tap, and goes back when no more follow.
class Slingshot : public Component {
 public:
  // `f` is what moves; it lies below this object. Its pivot is where stones leave it.
  Slingshot(Node& f, int orderInPlay);

  void Sling(Vec2 tapped);
  void Update(float seconds) override;
  void OnHidden() override { LieDown(); }

 private:
  bool IsInPlay() const { return fork->LiftedTo().has_value(); }
  void LieDown();

  Ref<Node> fork;
  int order;
  Vec2 tapped;
  float idleSeconds = 0;
};
