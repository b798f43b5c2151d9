#pragma once

#include "scenes/parts/paint.h"
#include "scenes/parts/words.h"

namespace parts {

// The game's text styles. Each may be changed afterwards: TextStyle style = Body(); style.outline = tint::Ink;
TextStyle Title(float size = 26, Colour colour = tint::White);  // Page heads 22, titles 26 to 28.
TextStyle OnFace(float size = 20);                              // White with an ink outline: on buttons and scenery.
TextStyle Body(float size = 18, Colour colour = tint::White);   // Captions 14, rows 17, reading 18.
TextStyle Reading(Colour colour = tint::White);                 // Several lines, from the top of the box.
// The same in another size. Where room is short, lines are `Dense`.
constexpr float Dense = 1.25f;
TextStyle Paragraph(float size, Colour colour, Align align = Align::Left, float lineHeight = TextStyle().lineHeight);
TextStyle Aligned(TextStyle style, Align align);

struct TextFields {
  Vec2 at{};
  Vec2 size{};
  Words text{};
  TextStyle style = Body();
};
Label& Text(Node& parent, const TextFields& fields);
// Several lines that stay in the middle of the height of their box, however many they are.
Label& CentredText(Node& parent, const TextFields& fields);

}  // namespace parts
