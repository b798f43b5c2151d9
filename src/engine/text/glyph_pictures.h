#pragma once

#include <unordered_map>

#include "engine/render/texture_atlas.h"
#include "engine/text/typeface.h"

// The glyphs that have been seen, drawn once for each size.
class GlyphPictures {
 public:
  explicit GlyphPictures(TextureAtlas& a) : atlas(a) {}

  struct Place {
    Texture* texture = nullptr;
    Rect part;  // Of the texture, as shares of its size.
    Rect box;   // In pixels from the pen.
    TextureAtlas::Place at;
  };
  Place Find(Font font, const ShapedGlyph& glyph, const GlyphLook& look);
  // All white, to fill boxes with.
  Place White();

 private:
  void ForgetOld();

  TextureAtlas& atlas;
  std::unordered_map<uint64_t, Place> places;
  int age = 0;
};
