#include "drawing.h"

#include <algorithm>
#include <cmath>

#include "svg.h"

std::vector<Bitmap> DrawSharp(const std::string& shapes, Rect area, const std::vector<double>& densities) {
  std::vector<Bitmap> bitmaps;
  for (const double density : densities) bitmaps.push_back(DrawSvg(shapes, area, density));
  return bitmaps;
}

std::vector<Bitmap> Halvings(Bitmap bitmap, double pixelsPerUnit, const std::vector<double>& densities) {
  std::vector<Bitmap> bitmaps(densities.size());
  for (size_t i = densities.size(); i-- > 0;) {
    for (; pixelsPerUnit > densities[i]; pixelsPerUnit /= 2) bitmap = Halved(bitmap);
    bitmaps[i] = bitmap;
  }
  return bitmaps;
}

BakedPicture Trimmed(const std::string& name, const Bitmap& bitmap, Vec2 corner, double pixelsPerUnit,
                     const SheetPlan& sheet) {
  const PixelBox drawn = DrawnPart(bitmap);
  const int step = static_cast<int>(std::lround(sheet.Grid() * pixelsPerUnit));
  const int left = drawn.x / step * step;
  const int top = drawn.y / step * step;
  const auto rounded = [&](int size) { return std::max(1, (size + step - 1) / step) * step; };
  const PixelBox box{left, top, rounded(drawn.x + drawn.w - left), rounded(drawn.y + drawn.h - top)};

  const auto units = [&](int pixels) { return static_cast<float>(pixels / pixelsPerUnit); };
  return {.name = name,
          .size = {units(box.w), units(box.h)},
          .pivot = {-corner.x - units(box.x), -corner.y - units(box.y)},
          .borders = {},
          .bitmaps = Halvings(Cut(bitmap, box), pixelsPerUnit, sheet.densities)};
}
