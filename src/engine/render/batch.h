#pragma once

#include <array>
#include <span>
#include <vector>

#include "engine/base/geometry.h"
#include "engine/render/dirty_regions.h"
#include "engine/render/graphics.h"

// As bitmaps have it. What is additive has no alpha left.
SDL_Color Premultiplied(Colour colour, float alpha, bool isAdditive = false);

// Collects all that is drawn in a frame, then hands it over: in one call for as long as the texture and the clip stay
// the same.
class Batch {
 public:
  void Begin();
  void SetClip(const SDL_Rect& area) { clip = area; }
  // `places` clockwise from the upper left corner; `part` of the texture, as shares of its size.
  void AddQuad(Texture* texture, const std::array<Vec2, 4>& places, const Rect& part, SDL_Color colour);
  void AddPolygon(Texture* texture, const std::vector<SDL_Vertex>& corners);

  template <class F>
  void ForEachTexture(F call) const {
    for (const Call& c : calls) call(c.texture);
  }

  // The parts that look different from the last frame, at most so many.
  std::vector<SDL_Rect> Changed(size_t mostParts) const { return dirtyRegions.Find(mostParts); }
  // Draws what lies in this part.
  void Show(Graphics& graphics, const SDL_Rect& part) const;

 private:
  struct Call {
    Texture* texture;
    SDL_Rect clip;
    size_t firstVertex, firstIndex;
  };

  // Adds the corners of one shape; returns the number of the first one in its call.
  int AddCorners(Texture* texture, std::span<const SDL_Vertex> corners);

  std::vector<Call> calls;
  std::vector<SDL_Vertex> vertices;
  std::vector<int> indices;  // Counted from the first vertex of their call.
  DirtyRegions dirtyRegions;
  SDL_Rect clip{};
};
