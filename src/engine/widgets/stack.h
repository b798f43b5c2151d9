#pragma once

#include "engine/scene/component.h"

// Arranges the shown children of its node. Happens before every frame is drawn; call Arrange to have it at once.
class Arranger : public Component {
 public:
  // Children that arrange their own come first.
  void Arrange();
  void Layout() override { Arrange(); }

 protected:
  virtual void Place(const std::vector<Node*>& children) = 0;
};

enum class Axis { Row, Column };
enum class Side { Start, Middle, End };

struct StackRules {
  float gap = 8;
  Side across = Side::Middle;  // Where children stand across the direction.
  Side along = Side::Start;    // Where they stand when there is room left.
  bool fits = false;           // The node becomes as long as its children need.
};

// One row or one column.
class Stack : public Arranger {
 public:
  explicit Stack(Axis a, const StackRules& r = {}) : axis(a), rules(r) {}
  Axis axis;
  StackRules rules;

 protected:
  void Place(const std::vector<Node*>& children) override;
};
