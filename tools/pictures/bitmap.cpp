#include "bitmap.h"

#include <algorithm>
#include <cmath>

namespace {

cairo_surface_t* SurfaceOf(const Bitmap& bitmap) {
  auto* pixels = reinterpret_cast<unsigned char*>(const_cast<uint32_t*>(bitmap.pixels.data()));
  return cairo_image_surface_create_for_data(pixels, CAIRO_FORMAT_ARGB32, bitmap.width, bitmap.height,
                                             bitmap.width * 4);
}

// A plane of numbers, worked on line by line.
struct Plane {
  Plane(int width, int height) : width(width), height(height), values(static_cast<size_t>(width) * height) {}
  float* Row(int y) { return values.data() + static_cast<size_t>(y) * width; }

  int width;
  int height;
  std::vector<float> values;
};

// Combines each value with its neighbours up to `reach` away in one direction; op(result, neighbour, distance).
template <typename Operation>
Plane Spread(Plane& from, int reach, bool vertical, Operation op) {
  Plane to(from.width, from.height);
  for (int y = 0; y < from.height; ++y) {
    float* result = to.Row(y);
    for (int step = -reach; step <= reach; ++step) {
      const int row = vertical ? y + step : y;
      if (row < 0 || row >= from.height) continue;
      const int shift = vertical ? 0 : step;
      const float* neighbours = from.Row(row) + shift;
      const int end = from.width - std::max(shift, 0);
      for (int x = std::max(-shift, 0); x < end; ++x) result[x] = op(result[x], neighbours[x], std::abs(step));
    }
  }
  return to;
}

Plane Dilated(Plane plane, int reach) {
  const auto largest = [](float a, float b, int) { return std::max(a, b); };
  plane = Spread(plane, reach, false, largest);
  return Spread(plane, reach, true, largest);
}

Plane Blurred(Plane plane, double deviation) {
  const int reach = static_cast<int>(std::ceil(deviation * 3));
  std::vector<float> weights(reach + 1);
  float sum = 0;
  for (int i = 0; i <= reach; ++i) {
    weights[i] = static_cast<float>(std::exp(-i * i / (2 * deviation * deviation)));
    sum += weights[i] * (i == 0 ? 1 : 2);
  }
  for (float& weight : weights) weight /= sum;
  const auto weigh = [&](float a, float b, int distance) { return a + b * weights[distance]; };
  plane = Spread(plane, reach, false, weigh);
  return Spread(plane, reach, true, weigh);
}

}  // namespace

Brush::Brush(Bitmap& bitmap) {
  cairo_surface_t* surface = SurfaceOf(bitmap);
  context = cairo_create(surface);
  cairo_surface_destroy(surface);
}

Brush::~Brush() { cairo_destroy(context); }

void Brush::Draw(const Bitmap& bitmap, double x, double y) {
  cairo_surface_t* surface = SurfaceOf(bitmap);
  cairo_set_source_surface(context, surface, x, y);
  cairo_paint(context);
  cairo_surface_destroy(surface);
}

void Brush::DrawTinted(const Bitmap& bitmap, double x, double y, Colour colour) {
  cairo_surface_t* surface = SurfaceOf(bitmap);
  cairo_set_source_rgba(context, colour.r / 255.0, colour.g / 255.0, colour.b / 255.0, colour.a / 255.0);
  cairo_mask_surface(context, surface, x, y);
  cairo_surface_destroy(surface);
}

PixelBox DrawnPart(const Bitmap& bitmap) {
  constexpr uint32_t faintest = 3;
  int left = bitmap.width, top = bitmap.height, right = 0, bottom = 0;
  for (int y = 0; y < bitmap.height; ++y) {
    const uint32_t* row = bitmap.Row(y);
    for (int x = 0; x < bitmap.width; ++x) {
      if (row[x] >> 24 < faintest) continue;
      left = std::min(left, x);
      right = std::max(right, x + 1);
      top = std::min(top, y);
      bottom = y + 1;
    }
  }
  return right > left ? PixelBox{left, top, right - left, bottom - top} : PixelBox{};
}

Bitmap Cut(const Bitmap& bitmap, PixelBox box) {
  Bitmap result(box.w, box.h);
  const int left = std::max(box.x, 0);
  const int right = std::min(box.x + box.w, bitmap.width);
  for (int y = std::max(box.y, 0); y < std::min(box.y + box.h, bitmap.height) && right > left; ++y)
    std::copy(bitmap.Row(y) + left, bitmap.Row(y) + right, result.Row(y - box.y) + left - box.x);
  return result;
}

Bitmap Halved(const Bitmap& bitmap) {
  Bitmap result(bitmap.width / 2, bitmap.height / 2);
  for (int y = 0; y < result.height; ++y) {
    const uint32_t* upper = bitmap.Row(2 * y);
    const uint32_t* lower = bitmap.Row(2 * y + 1);
    uint32_t* row = result.Row(y);
    for (int x = 0; x < result.width; ++x) {
      const uint32_t four[] = {upper[2 * x], upper[2 * x + 1], lower[2 * x], lower[2 * x + 1]};
      for (int shift = 0; shift < 32; shift += 8) {
        uint32_t sum = 2;
        for (const uint32_t pixel : four) sum += pixel >> shift & 255;
        row[x] |= sum / 4 << shift;
      }
    }
  }
  return result;
}

Bitmap Rim(const Bitmap& bitmap, double pixelsPerUnit) {
  Plane alpha(bitmap.width, bitmap.height);
  for (size_t i = 0; i < bitmap.pixels.size(); ++i) alpha.values[i] = static_cast<float>(bitmap.pixels[i] >> 24) / 255;
  alpha = Blurred(Dilated(std::move(alpha), static_cast<int>(std::lround(pixelsPerUnit))), 2.6 * pixelsPerUnit);

  Bitmap rim(bitmap.width, bitmap.height);
  for (size_t i = 0; i < rim.pixels.size(); ++i) {
    // A steep ramp makes a firm edge of the blurred one.
    const float sharp = std::clamp(16 * alpha.values[i] - 0.8f, 0.0f, 1.0f);
    rim.pixels[i] = static_cast<uint32_t>(std::lround(sharp * 255)) * 0x01010101u;
  }
  return rim;
}
