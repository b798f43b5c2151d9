#pragma once

#include "engine/widgets/stack.h"

struct GridRules {
  int columns = 1;
  Vec2 step{};  // From one child's corner to the next one's, right and down.
  Vec2 start{};
  bool fits = true;  // The node becomes as high as its rows.

  // The upper left corner of a cell, for what places its children itself.
  constexpr Vec2 CornerOf(int cell) const {
    return start + step * Vec2{static_cast<float>(cell % columns), static_cast<float>(cell / columns)};
  }
};

// Rows of equal cells, filled from left to right.
class Grid : public Arranger {
 public:
  explicit Grid(const GridRules& r) : rules(r) {}
  GridRules rules;

 protected:
  void Place(const std::vector<Node*>& children) override;
};
