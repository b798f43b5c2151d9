#include "engine/render/rasterizer.h"

#include <algorithm>
#include <array>
#include <cmath>
#include <cstring>

namespace {

// Two pixels side by side, with room for products in each of their channels.
using Pair = uint16_t __attribute__((vector_size(16)));
using Bytes = uint8_t __attribute__((vector_size(16)));
using Halves = uint64_t __attribute__((vector_size(16)));

inline Pair Widen(uint64_t pixels) {
  return reinterpret_cast<Pair>(__builtin_shufflevector(reinterpret_cast<Bytes>(Halves{pixels, 0}), Bytes{}, 0, 16, 1,
                                                        17, 2, 18, 3, 19, 4, 20, 5, 21, 6, 22, 7, 23));
}

// The first of the two.
inline uint32_t Narrow(Pair pixels) {
  uint64_t first = reinterpret_cast<Halves>(pixels)[0];
  first = (first | first >> 8) & 0x0000FFFF0000FFFF;
  return static_cast<uint32_t>(first | first >> 16);
}

// Shares of 255.
inline Pair Times(Pair a, Pair b) {
  const Pair product = a * b + 128;
  return (product + (product >> 8)) >> 8;
}

inline void Blend(uint32_t& below, Pair colour) {
  if (colour[3] < 255) {
    const Pair alpha = __builtin_shufflevector(colour, colour, 3, 3, 3, 3, 3, 3, 3, 3);
    colour += Times(Widen(below), 255 - alpha);
    colour = (colour | -(colour >> 8)) & 0xFF;  // What is too bright is as bright as can be.
  }
  below = Narrow(colour);
}

// How much two neighbours count between them, in steps of 1/256.
struct Weights {
  Weights() {
    for (size_t i = 0; i < across.size(); ++i) {
      const auto second = static_cast<uint16_t>(i), first = static_cast<uint16_t>(256 - i);
      across[i] = Pair{first, first, first, first, second, second, second, second};
      down[i] = Pair{} + second;
    }
  }
  std::array<Pair, 256> across, down;
};
const Weights weights;

struct Point {
  double x, y;
};

// Where the texture lies under a shape.
struct Mapping {
  Point corner;       // On the frame,
  Point texel;        // there lies this,
  Point right, down;  // and so far it is to the next pixel's.
  bool isAligned;     // Pixels lie on texels.

  Point At(double x, double y) const {
    const double dx = x - corner.x, dy = y - corner.y;
    return {texel.x + right.x * dx + down.x * dy, texel.y + right.y * dx + down.y * dy};
  }
};

class Shape {
 public:
  Shape(SDL_Surface& f, const SDL_Rect& c, const SDL_Surface& t, std::span<const SDL_Vertex> v)
      : frame(f), clip(c), texture(t), corners(v) {}

  void Fill() {
    const auto [top, bottom] = std::minmax_element(
        corners.begin(), corners.end(), [](const auto& a, const auto& b) { return a.position.y < b.position.y; });
    const int first = std::max(clip.y, FirstCentre(top->position.y));
    const int end = std::min(clip.y + clip.h, FirstCentre(bottom->position.y));
    if (first >= end || !FindMapping()) return;
    const SDL_Color colour = corners[0].color;
    isTinted = (colour.r & colour.g & colour.b & colour.a) != 255;
    tint = Pair{colour.b, colour.g, colour.r, colour.a};
    for (int y = first; y < end; ++y) FillRow(y);
  }

 private:
  // A pixel belongs to the shape when its centre does.
  static int FirstCentre(float edge) { return static_cast<int>(std::ceil(edge - 0.5f)); }

  Point TexelAt(const SDL_Vertex& corner) const {
    return {static_cast<double>(corner.tex_coord.x) * texture.w, static_cast<double>(corner.tex_coord.y) * texture.h};
  }

  // False when the shape is but a line.
  bool FindMapping() {
    double area = 0;
    const Point a{corners[0].position.x, corners[0].position.y}, p = TexelAt(corners[0]);
    for (size_t i = 1; i + 1 < corners.size(); ++i) {
      const SDL_Vertex &second = corners[i], &third = corners[i + 1];
      const Point b{second.position.x - a.x, second.position.y - a.y},
          c{third.position.x - a.x, third.position.y - a.y};
      const double size = b.x * c.y - b.y * c.x;
      if (std::abs(size) <= std::abs(area)) continue;
      area = size;
      const Point q = TexelAt(second), r = TexelAt(third);
      const Point u{q.x - p.x, r.x - p.x}, v{q.y - p.y, r.y - p.y};
      mapping = {a,
                 p,
                 {(u.x * c.y - u.y * b.y) / size, (v.x * c.y - v.y * b.y) / size},
                 {(u.y * b.x - u.x * c.x) / size, (v.y * b.x - v.x * c.x) / size},
                 false};
    }
    mapping.isAligned = IsAligned();
    return std::abs(area) > 1e-3;
  }

  bool IsAligned() const {
    const Point shift{std::round(mapping.texel.x - mapping.corner.x), std::round(mapping.texel.y - mapping.corner.y)};
    return std::all_of(corners.begin(), corners.end(), [&](const SDL_Vertex& corner) {
      const Point texel = TexelAt(corner);
      return std::abs(texel.x - corner.position.x - shift.x) < 1 / 32. &&
             std::abs(texel.y - corner.position.y - shift.y) < 1 / 32.;
    });
  }

  void FillRow(int y) {
    const float middle = static_cast<float>(y) + 0.5f;
    float left = 1e9f, right = -1e9f;
    for (size_t i = 0; i < corners.size(); ++i) {
      SDL_FPoint above = corners[i].position, below = corners[i + 1 < corners.size() ? i + 1 : 0].position;
      if (above.y > below.y) std::swap(above, below);  // Shapes side by side then agree about their edge.
      if (middle < above.y || middle >= below.y) continue;
      const float x = above.x + (below.x - above.x) * (middle - above.y) / (below.y - above.y);
      left = std::min(left, x);
      right = std::max(right, x);
    }
    const int first = std::max(clip.x, FirstCentre(left)), end = std::min(clip.x + clip.w, FirstCentre(right));
    if (first >= end) return;
    uint32_t* row = reinterpret_cast<uint32_t*>(static_cast<uint8_t*>(frame.pixels) + y * frame.pitch);
    const Point texel = mapping.At(first + 0.5, y + 0.5);
    if (mapping.isAligned) {
      Copy({row + first, row + end}, texel);
    } else {
      Sample({row + first, row + end}, texel);
    }
  }

  const uint32_t* Texel(int64_t x, int64_t y) const {
    return reinterpret_cast<const uint32_t*>(static_cast<const uint8_t*>(texture.pixels) + y * texture.pitch) + x;
  }

  void Copy(std::span<uint32_t> row, Point texel) const {
    const uint32_t* from = Texel(static_cast<int64_t>(texel.x), static_cast<int64_t>(texel.y));
    for (uint32_t& pixel : row) {
      const uint32_t colour = *from++;
      if (colour == 0) continue;
      if (isTinted) {
        Blend(pixel, Times(Widen(colour), tint));
      } else if (colour >> 24 == 255) {
        pixel = colour;
      } else {
        Blend(pixel, Widen(colour));
      }
    }
  }

  // Each pixel from the four texels around its place, which is counted in steps of 1/65536.
  void Sample(std::span<uint32_t> row, Point texel) const {
    constexpr double One = 65536;
    const auto steps = [](double texels) { return static_cast<int64_t>(texels * One); };
    const int64_t right = steps(texture.w - 1) - 1, bottom = steps(texture.h - 1) - 1;
    const int64_t stepX = steps(mapping.right.x), stepY = steps(mapping.right.y);
    int64_t x = steps(texel.x - 0.5), y = steps(texel.y - 0.5);
    const uint32_t* texels = Texel(0, 0);
    const int64_t pitch = texture.pitch / 4;
    for (uint32_t& pixel : row) {
      const int64_t u = std::clamp<int64_t>(x, 0, right), v = std::clamp<int64_t>(y, 0, bottom);
      x += stepX;
      y += stepY;
      uint64_t upper, lower;
      const uint32_t* corner = texels + (v >> 16) * pitch + (u >> 16);
      std::memcpy(&upper, corner, sizeof(upper));
      std::memcpy(&lower, corner + pitch, sizeof(lower));
      if ((upper | lower) == 0) continue;
      const Pair down = weights.down[static_cast<size_t>(v >> 8 & 255)];
      Pair colour = (Widen(upper) * (256 - down) + Widen(lower) * down) >> 8;
      colour *= weights.across[static_cast<size_t>(u >> 8 & 255)];
      colour = (colour + __builtin_shufflevector(colour, colour, 4, 5, 6, 7, 0, 1, 2, 3)) >> 8;
      Blend(pixel, isTinted ? Times(colour, tint) : colour);
    }
  }

  SDL_Surface& frame;
  const SDL_Rect& clip;
  const SDL_Surface& texture;
  std::span<const SDL_Vertex> corners;
  Mapping mapping{};
  Pair tint{};
  bool isTinted = false;
};

}  // namespace

void RasterizePolygon(SDL_Surface& frame, const SDL_Rect& clip, const SDL_Surface& texture,
                      std::span<const SDL_Vertex> corners) {
  Shape(frame, clip, texture, corners).Fill();
}
