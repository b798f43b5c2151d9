#pragma once

#include <optional>
#include <string>
#include <vector>

#include "engine/draw/painter.h"
#include "engine/text/typeface.h"

// Where every glyph of a text stands, in canvas units from the upper left corner of its box.
struct TextLayout {
  struct Placed {
    ShapedGlyph glyph;
    Vec2 pen;  // On the baseline.
    std::optional<Colour> colour;
  };

  std::vector<Placed> glyphs;
  Vec2 size;  // Of the text itself: the widest line, the height of all lines.
  float squeeze = 1;
};

// For what somebody has typed: it is drawn letter by letter, also where it looks like a colour mark.
std::string Verbatim(std::string_view text);

// The first letter that one of the game's fonts lacks. Empty when all can be drawn.
std::string FindUnknownLetter(std::string_view text);

// Sets the text in a box. Texts that don't wrap stand in the middle of its height.
TextLayout LayOutText(const std::string& text, const TextStyle& style, Vec2 box);

// Everything that the layout depends on, to find it again by.
void WriteLayoutKey(std::string& key, const std::string& text, const TextStyle& style, Vec2 box);
