#include "engine/grid.h"

#include "engine/node.h"

void Grid::Place(const std::vector<Node*>& children) {
  int index = 0;
  for (Node* child : children) {
    const Vec2 cell{static_cast<float>(index % rules.columns), static_cast<float>(index / rules.columns)};
    child->position = rules.start + rules.step * cell;
    ++index;
  }
  if (rules.fits && index > 0) node.size.y = children.back()->position.y + children.back()->size.y + rules.start.y;
}
