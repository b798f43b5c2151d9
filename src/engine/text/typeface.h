#pragma once

#include <cstdint>
#include <memory>
#include <string_view>
#include <vector>

#include "engine/draw/painter.h"

// A glyph on its line. Measures are shares of the font's size.
struct ShapedGlyph {
  size_t letter = 0;  // Which letter of the text it belongs to.
  uint32_t index = 0;
  uint8_t file = 0;
  float advance = 0;
  Vec2 offset;
};

// How a glyph is drawn into pixels.
struct GlyphLook {
  float pixels = 16;   // The font's size.
  float outline = 0;   // Width in pixels; 0 gives the face.
  float squeeze = 1;   // Its width, times this.
  float fraction = 0;  // Moves it to the right by this share of a pixel.
};

// Coverage of a glyph, and where its upper left corner lies from the pen.
struct GlyphBitmap {
  int width = 0, height = 0;
  int left = 0, top = 0;
  std::vector<uint8_t> coverage;
};

// One of the game's fonts. It comes in several files, each with the letters of some languages.
class Typeface {
 public:
  static Typeface& Get(Font font);
  explicit Typeface(std::string_view filePrefix);
  ~Typeface();

  bool Has(char32_t letter) const;
  std::vector<ShapedGlyph> Shape(std::u32string_view text) const;
  GlyphBitmap Draw(const ShapedGlyph& glyph, const GlyphLook& look) const;

 private:
  struct File;
  uint8_t FileWith(char32_t letter) const;
  std::vector<std::unique_ptr<File>> files;
};
