#pragma once

#include <unordered_map>

#include "engine/batch.h"
#include "engine/textures.h"
#include "engine/typeface.h"

// The glyphs that are on the screen, drawn once for each size that they are seen at. One texture holds them all. When
// it is full, it is emptied and filled anew.
class GlyphAtlas {
 public:
  GlyphAtlas(SDL_Renderer& renderer, Batch& batch);

  struct Place {
    Rect part;  // Of the texture, as shares of its size.
    Rect box;   // In pixels from the pen.
  };
  Place Find(Font font, const ShapedGlyph& glyph, const GlyphLook& look);

  SDL_Texture* Texture() const { return texture.get(); }
  Rect White() const;  // A part that is all white.
  // Changes whenever all places have become worthless.
  int Generation() const { return generation; }

 private:
  void Empty();
  SDL_Point MakeRoom(int width, int height);

  Batch& batch;  // What it still holds must be drawn before the atlas is emptied.
  TexturePointer texture;
  std::unordered_map<uint64_t, Place> places;
  SDL_Point next{0, 0};
  int shelfHeight = 0;
  int generation = 0;
};
