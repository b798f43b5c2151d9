#pragma once

#include "engine/button.h"
#include "scenes/parts/paint.h"
#include "scenes/parts/words.h"

namespace parts {

struct BoxFields {
  Vec2 at{};
  Vec2 size{};
};

// A block in any colour. The pointer does not pass through it.
Node& Panel(Node& parent, const BoxFields& fields, Paint colour = Paint::Plum);
Node& Paper(Node& parent, const BoxFields& fields);
// A dark well for numbers and coloured words; round when it is low.
Node& Slate(Node& parent, const BoxFields& fields);
// Paper with a line for text and a line for controls; a button when onClick is given.
struct RowFields {
  Vec2 at{};
  Vec2 size{300, 56};
  std::string icon{};
  Words text{};
  Callback<> onClick{};
};
struct RowParts {
  Node& node;
  Label& text;
  void SetChosen(bool isChosen);
};
RowParts Row(Node& parent, const RowFields& fields);

// A striped roof over the upper edge, 12 wider than the parent on each side. `height` 34 for dialogs, 44 for stalls.
Node& Awning(Node& parent, Paint colour, float height = 34);

struct DialogFields {
  Words title{};
  Vec2 size{480, 500};
  Paint awning = Paint::Sky;
  bool isClosable = true;
  Callback<> onClose{};  // Empty: the close button hides the dialog.
  bool isShown = false;
};
// In the middle of the canvas, over a darkened screen. It pops up whenever it is shown; hide it to close it. Content
// goes into the returned node, in its own coordinates: from y 92 on.
Node& Dialog(Node& root, const DialogFields& fields);

// The sun ring of chosen things. Hidden until it is shown.
Node& Ring(Node& parent, float radius = 14);

// One thin line.
Node& Rule(Node& parent, Vec2 at, float width);

}  // namespace parts
