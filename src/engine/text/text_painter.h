#pragma once

#include <string>
#include <unordered_map>
#include <vector>

#include "engine/render/batch.h"
#include "engine/text/glyph_pictures.h"
#include "engine/text/text_layout.h"

// Draws texts. What has been laid out once is kept for as long as it is seen.
class TextPainter {
 public:
  TextPainter(TextureAtlas& a, Batch& b) : atlas(a), glyphs(a), batch(b) {}

  // `toPixels` leads from the box's space to the pixels of the screen.
  void Draw(const std::string& text, const Rect& box, const TextStyle& style, const Transform& toPixels, float alpha);
  void Fill(const std::array<Vec2, 4>& corners, SDL_Color colour);
  void Frame();

 private:
  struct Quad {
    GlyphPictures::Place picture;
    Vec2 corner;  // In pixels from the first glyph's pen.
    std::optional<Colour> colour;
  };
  struct Run {
    TextLayout layout;
    std::vector<Quad> outlines, faces;
    float pixelsPerUnit = 0;
    int age = 0;
    int lastUse = 0;
  };

  Run& RunOf(const std::string& text, const Rect& box, const TextStyle& style);
  void Resolve(Run& run, const TextStyle& style, float pixelsPerUnit);

  TextureAtlas& atlas;
  GlyphPictures glyphs;
  Batch& batch;
  std::unordered_map<std::string, Run> runs;
  std::string key;
  int frame = 0;
};
