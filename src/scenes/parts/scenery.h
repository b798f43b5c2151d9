#pragma once

#include <string>

#include "scenes/parts/boxes.h"

namespace parts {

// Stretched over the box: "scenery/lawn".
Node& Scenery(Node& parent, const std::string& name, const Rect& box = {0, 0, 1280, 720});
// The teal gingham behind all tabs but home, and the plum cloth along the lower edge.
Node& Wall(Node& parent);
Node& Cloth(Node& parent);

// A window into a world's scenery. Figures go into the returned node; they are cut off at its frame.
struct ViewFields {
  Vec2 at{};
  Vec2 size{};
  std::string scenery{};
  Vec2 shift{};  // Which part of the scenery: its place in the upper left corner.
  float scale = 0.8f;
};
Node& View(Node& parent, const ViewFields& fields);

// The same with the striped wall that prizes and the shopkeeper stand in front of; its rays turn slowly.
Node& PrizeView(Node& parent, const BoxFields& fields, Colour wall = Colour(0x55BFC8));

}  // namespace parts
