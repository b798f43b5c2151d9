#pragma once

#include <optional>

#include "engine/widgets/button.h"
#include "scenes/parts/paint.h"
#include "scenes/parts/words.h"

namespace parts {

struct BoxFields {
  Vec2 at{};
  Vec2 size{};
};

// Plum. The pointer does not pass through it, nor through paper.
Node& Panel(Node& parent, const BoxFields& fields);
Node& Paper(Node& parent, const BoxFields& fields);
// Bright, for large items on paper.
Node& LeafCard(Node& parent, const BoxFields& fields);
// A dark well for numbers and coloured words; round when it is low.
Node& Slate(Node& parent, const BoxFields& fields);

// An icon and words on paper; a button when onClick is given.
struct RowFields {
  Vec2 at{};
  Vec2 size{300, 56};
  std::string icon{};
  Words text{};
  Callback<> onClick{};
};
Node& Row(Node& parent, const RowFields& fields);

// A striped roof over the upper edge, 12 wider than the parent on each side. Dialogs have 34, stalls 44.
Node& Awning(Node& parent, Paint colour, float height = 34);

// Darkens everything below it and takes its clicks. Larger than the screen, so that it can grow and shrink with a
// dialog.
Node& Shade(Node& parent, Colour colour = tint::Shade);

struct DialogFields {
  Words title{};
  Vec2 size{480, 500};
  Paint awning = Paint::Sky;
  bool isClosable = true;
  Callback<> onClose{};  // Empty: the close button hides the dialog.
  bool isShown = false;
  bool hasShade = true;  // Darkens the screen behind it.
};
// In the middle of the canvas, over a darkened screen. It pops up whenever it is shown; hide it to close it. Content
// goes into the returned node, in its own coordinates: from y 92 on. AddDialog of scenes/parts/dialogs.h makes one that
// answers the back key.
Node& Dialog(Node& root, const DialogFields& fields);

// One colour with the outline of all parts.
Node& Swatch(Node& parent, const Rect& box, Colour colour);

// Darkens a whole item that is not open yet; nothing on it can be pressed.
Node& LockCover(Node& item, float padlockSize = 64, std::optional<float> padlockTop = {});

// The sun ring round a chosen thing. Hidden until it is shown.
Node& Ring(Node& parent);

// A thin line on paper.
Node& Rule(Node& parent, Vec2 at, float width);

}  // namespace parts
