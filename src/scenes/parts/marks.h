#pragma once

#include "engine/draw/sprite.h"
#include "engine/widgets/button.h"
#include "records/ids/card_kinds.h"
#include "scenes/parts/boxes.h"
#include "scenes/parts/text.h"

// Small things that tell something.
namespace parts {

// A picture in a box, not stretched.
Image& Icon(Node& parent, Vec2 at, float size, const std::string& picture);

// A picture and words after it, both together in the middle of the box.
struct IconTextFields {
  Vec2 at{};
  Vec2 size{};
  std::string icon{};
  Words text{};
  TextStyle style = Body();
  float iconSize = 28;
  float gap = 5;
};
Label& IconText(Node& parent, const IconTextFields& fields);

// What the player owns: an icon, 40 high, over the left end of a well. With onPlus it has a small green button.
struct CounterFields {
  Vec2 at{};
  float width = 118;
  std::string icon{};
  Words text{};
  Callback<> onPlus{};
};
Label& Counter(Node& parent, const CounterFields& fields);

// An icon and a number in a well.
struct PriceFields {
  Vec2 at{};
  Vec2 size{92, 32};
  std::string icon{};
  Words text{};
};
Label& Price(Node& parent, const PriceFields& fields);

// A number in a red pill, its middle at `middle`. Its node hides while there is no text.
Label& Badge(Node& parent, Vec2 middle, const Words& text = {});
// The same in slate, with green text: "+3".
Label& GainBadge(Node& parent, Vec2 middle, const Words& text = {});

// A card's rarity in its colour.
Label& RarityTag(Node& parent, Vec2 at, CardRarity rarity = CardRarity::Common, float width = 110);
void ShowRarity(Label& tag, CardRarity rarity);

// A number on a round block: stages, levels.
enum class DiscSize { Small = 28, Middle = 52, Large = 66 };
Label& Disc(Node& parent, Vec2 middle, DiscSize size, Paint colour, const Words& text = {});

// The large arrow of the lessons, above what it points at; it bobs.
Node& Pointer(Node& parent, Vec2 tip);

// A speech bubble with its arrow's tip at `tip`, as large as its text.
struct TooltipFields {
  Vec2 tip{};
  float width = 288;  // At most.
  Words text{};
  bool isBelow = false;  // The bubble hangs below its arrow.
};
// Its node's parent is the whole bubble: hide that.
Label& Tooltip(Node& parent, const TooltipFields& fields);
// Shown while the pointer is on `touched`, above all that lies round it.
Label& HoverTooltip(Node& touched, Node& parent, const TooltipFields& fields);

}  // namespace parts
