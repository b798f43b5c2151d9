#pragma once

#include <array>
#include <span>
#include <vector>

#include "engine/base/geometry.h"
#include "engine/render/dirty_regions.h"
#include "engine/render/graphics.h"

// As bitmaps have it. What is additive has no alpha left.
SDL_Color Premultiplied(Colour colour, float alpha, bool isAdditive = false);

// Collects all that is drawn in a frame, then hands it over.
class Batch {
 public:
  void Begin();
  void SetClip(const SDL_Rect& area) { clip = area; }
  // `places` clockwise from the upper left corner; `part` of the texture, as shares of its size.
  void AddQuad(Texture* texture, const std::array<Vec2, 4>& places, const Rect& part, SDL_Color colour);
  void AddPolygon(Texture* texture, std::span<const SDL_Vertex> newCorners);

  const std::vector<Polygon>& Polygons() const { return polygons; }
  // The parts that look different from the last frame, at most so many.
  std::vector<SDL_Rect> Changed(size_t mostParts) const { return dirtyRegions.Find(mostParts); }
  // Draws what lies in this part.
  void Show(Graphics& graphics, const SDL_Rect& part) const { graphics.Draw(part, polygons, corners); }

 private:
  std::vector<Polygon> polygons;
  std::vector<SDL_Vertex> corners;
  DirtyRegions dirtyRegions;
  SDL_Rect clip{};
};
