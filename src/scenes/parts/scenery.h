#pragma once

#include "engine/sprite.h"
#include "scenes/parts/boxes.h"

namespace parts {

// Stretched over the box; without one, over the whole canvas.
Node& Scenery(Node& parent, const std::string& name, const Rect& box = {0, 0, 1280, 720});
// The teal gingham behind all tabs but home, and the plum cloth along the lower edge.
Node& Wall(Node& parent);
Node& Cloth(Node& parent);

// A window into a world's scenery, moved sideways by `shift`.
struct ViewFields {
  Vec2 at{};
  Vec2 size{};
  std::string scenery{};
  float shift = 0;
  float scale = 0.8f;
};
// Figures go into the returned node.
Node& View(Node& parent, const ViewFields& fields);

// The coloured rays behind prizes and the shopkeeper; they turn slowly.
Node& Rays(Node& parent, const BoxFields& fields);

}  // namespace parts
