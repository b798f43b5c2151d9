#pragma once

#include <cairo.h>

#include <cstddef>
#include <cstdint>
#include <vector>

#include "engine/base/colour.h"

// Pixels with premultiplied alpha, as cairo keeps them: 0xAARRGGBB.
struct Bitmap {
  Bitmap() = default;
  Bitmap(int width, int height) : width(width), height(height), pixels(static_cast<size_t>(width) * height) {}

  uint32_t* Row(int y) { return pixels.data() + static_cast<size_t>(y) * width; }
  const uint32_t* Row(int y) const { return pixels.data() + static_cast<size_t>(y) * width; }

  int width = 0;
  int height = 0;
  std::vector<uint32_t> pixels;
};

// Lets cairo draw on a bitmap while it lives.
class Brush {
 public:
  explicit Brush(Bitmap& bitmap);
  ~Brush();
  Brush(const Brush&) = delete;
  operator cairo_t*() { return context; }

  // Draws another bitmap with its upper left corner at x, y; in one colour if there is one.
  void Draw(const Bitmap& bitmap, double x, double y);
  void DrawTinted(const Bitmap& bitmap, double x, double y, Colour colour);

 private:
  cairo_t* context;
};

struct PixelBox {
  int x = 0, y = 0, w = 0, h = 0;
};

// The smallest box round everything that is not quite transparent.
PixelBox DrawnPart(const Bitmap& bitmap);

// The box may reach beyond the bitmap.
Bitmap Cut(const Bitmap& bitmap, PixelBox box);

Bitmap Halved(const Bitmap& bitmap);

// A white silhouette, 4.5 units larger all round than what is drawn.
Bitmap Rim(const Bitmap& bitmap, double pixelsPerUnit);
