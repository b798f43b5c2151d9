#pragma once

#include <cstdint>

#include "engine/render/graphics.h"

// The rasterizer's inner loops, where most of a frame's time goes. They work on several pixels at once.
namespace pixel_rows {

// Frames and textures must come from here: the loops reach a little beyond the end of a row, and leave that as it is.
Surface MakeSurface(SDL_Point size);

inline uint32_t* PixelAt(const SDL_Surface& surface, int x, int y) {
  return static_cast<uint32_t*>(surface.pixels) + y * (surface.pitch / 4) + x;
}

struct Row {
  uint32_t* pixels;
  int count;
  SDL_Color tint;
};

// In texels: where the centre of a row's first pixel lies, and how far it is to the next one's.
struct Walk {
  double x, y, stepX, stepY;
};

// Lays the tint itself over each pixel.
void Cover(const Row& row);
// Lays a texel over each pixel, from this one to the right.
void Copy(const Row& row, const SDL_Surface& texture, int x, int y);
// Lays over each pixel a mix of the four texels around its place.
void Sample(const Row& row, const SDL_Surface& texture, const Walk& walk);

}  // namespace pixel_rows
