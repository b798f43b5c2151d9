#pragma once

#include <optional>
#include <string>

#include "engine/base/colour.h"
#include "engine/base/transform.h"
#include "engine/draw/pictures.h"

enum class Font { Title, Text };
enum class Align { Left, Centre, Right };

// How a text looks. Sizes and places are in canvas units.
struct TextStyle {
  Font font = Font::Text;
  float size = 16;
  Colour colour{0xFFFFFF};
  std::optional<Colour> outline{};  // Its width follows from the size.
  Align align = Align::Left;
  bool wraps = false;        // Breaks lines at the box; otherwise squeezes to 80 %, then ends in "...".
  float lineHeight = 1.42f;  // Times the size.
};

// How a picture is laid over what is there.
struct PictureLook {
  Colour tint{0xFFFFFF};
  bool isFlipped = false;
  bool isAdditive = false;
  bool isGrey = false;
  float whiteness = 0;  // 1: all white, as after a hit.
};

// What components draw with, in the space of their node. Transparency of the nodes above is already reckoned in.
class Painter {
 public:
  virtual ~Painter() = default;

  // The picture at its natural size, its pivot on `place`.
  virtual void DrawPicture(const Picture& picture, const Transform& place, const PictureLook& look = {}) = 0;
  // The picture stretched over the box; a nine-patch keeps its borders.
  virtual void DrawBox(const Picture& picture, const Rect& box, const PictureLook& look = {}) = 0;
  // Only a part of the box: `from` and `to` as shares of its width or, clockwise from the top, of a full turn.
  virtual void DrawBoxPart(const Picture& picture, const Rect& box, float from, float to, bool isRadial,
                           const PictureLook& look = {}) = 0;
  // One colour, no picture.
  virtual void FillBox(const Rect& box, Colour colour) = 0;
  // In the middle of the box's height, or from its top when it wraps. <color=#RRGGBB>...</color> colours words.
  virtual void DrawText(const std::string& text, const Rect& box, const TextStyle& style) = 0;

  // How wide the text is in one line, and how high in lines of this width. Works without a painter, too.
  static Vec2 MeasureText(const std::string& text, const TextStyle& style, float width = 0);
};
