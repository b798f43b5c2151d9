#pragma once

#include <string>
#include <unordered_map>
#include <vector>

#include "engine/glyph_atlas.h"
#include "engine/text_layout.h"

// Draws texts. What has been laid out once is kept for as long as it is seen.
class TextPainter {
 public:
  TextPainter(SDL_Renderer& renderer, Batch& b) : atlas(renderer, b), batch(b) {}

  // `toPixels` leads from the box's space to the pixels of the screen.
  void Draw(const std::string& text, const Rect& box, const TextStyle& style, const Transform& toPixels, float alpha);
  void Fill(const std::array<Vec2, 4>& corners, SDL_Color colour);
  void Frame();

 private:
  struct Quad {
    Rect box;  // In pixels from the first glyph's pen.
    Rect part;
    std::optional<Colour> colour;
  };
  struct Run {
    TextLayout layout;
    std::vector<Quad> outlines, faces;
    float pixelsPerUnit = 0;
    int generation = 0;
    int lastUse = 0;
  };

  Run& RunOf(const std::string& text, const Rect& box, const TextStyle& style);
  void Resolve(Run& run, const TextStyle& style, float pixelsPerUnit);

  GlyphAtlas atlas;
  Batch& batch;
  std::unordered_map<std::string, Run> runs;
  std::string key;
  int frame = 0;
};
