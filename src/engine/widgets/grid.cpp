#include "engine/widgets/grid.h"

#include "engine/scene/node.h"

void Grid::Place(const std::vector<Node*>& children) {
  int index = 0;
  for (Node* child : children) child->position = rules.CornerOf(index++);
  if (rules.fits && index > 0) node.size.y = children.back()->position.y + children.back()->size.y + rules.start.y;
}
