#pragma once

#include "engine/button.h"
#include "scenes/parts/boxes.h"
#include "scenes/parts/text.h"

// Small things that tell something.
namespace parts {

// What the player owns: an icon over the left end of a well. With onPlus it has a small green button.
struct CounterFields {
  Vec2 at{};
  float width = 118;
  std::string icon{};
  Words text{};
  Callback<> onPlus{};
};
Label& Counter(Node& parent, const CounterFields& fields);

// A number in a red pill, its middle at `middle`. Its node hides while there is no text.
Label& Badge(Node& parent, Vec2 middle, const Words& text = {});
// The same in slate, with green text: "+3".
Label& GainBadge(Node& parent, Vec2 middle, const Words& text = {});

// A speech bubble with its arrow's tip at `tip`. Put it back to hidden by its node.
struct TooltipFields {
  Vec2 tip{};
  Vec2 size{288, 52};
  Words text{};
  bool isBelow = false;  // The bubble hangs below its arrow.
};
Label& Tooltip(Node& parent, const TooltipFields& fields);

// A picture in a box, not stretched.
Image& Icon(Node& parent, Vec2 at, float size, const std::string& picture);

}  // namespace parts
