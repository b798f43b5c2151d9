#include "engine/render/rasterizer.h"

#include <algorithm>
#include <cmath>
#include <optional>

#include "engine/render/pixel_rows.h"

namespace {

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

struct Edge {
  SDL_FPoint top;
  float slope;

  float XAt(int row) const { return top.x + slope * (static_cast<float>(row) + 0.5f - top.y); }
};

class Shape {
 public:
  Shape(SDL_Surface& f, const SDL_Rect& c, const SDL_Surface& t, std::span<const SDL_Vertex> v)
      : frame(f), clip(c), texture(t), corners(v) {}

  void Fill() {
    if (!FindMapping()) return;
    for (int y = clip.y; y < clip.y + clip.h;) y = FillBand(y, clip.y + clip.h);
  }

 private:
  // A pixel belongs to the shape when its centre does.
  static int FirstCentre(float edge) {
    const float centre = edge - 0.5f;
    const int whole = static_cast<int>(centre);
    return whole + (static_cast<float>(whole) < centre);  // Rounds up, without a call for every row.
  }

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

  // The rows from y on that lie between the same two edges. Returns the row after them.
  int FillBand(int y, int end) const {
    const float middle = static_cast<float>(y) + 0.5f;
    std::optional<Edge> one, other;
    for (size_t i = 0; i < corners.size(); ++i) {
      SDL_FPoint above = corners[i].position, below = corners[i + 1 < corners.size() ? i + 1 : 0].position;
      if (above.y > below.y) std::swap(above, below);  // Shapes side by side then agree about their edge.
      if (middle < above.y || middle >= below.y) continue;
      (one ? other : one) = Edge{above, (below.x - above.x) / (below.y - above.y)};
      end = std::min(end, FirstCentre(below.y));
    }
    if (!other) return y + 1;
    do {
      const float a = one->XAt(y), b = other->XAt(y);
      FillRow(y, std::min(a, b), std::max(a, b));
    } while (++y < end);
    return y;
  }

  void FillRow(int y, float left, float right) const {
    const int first = std::max(clip.x, FirstCentre(left)), end = std::min(clip.x + clip.w, FirstCentre(right));
    if (first >= end) return;
    const Point texel = mapping.At(first + 0.5, y + 0.5);
    const pixel_rows::Row pixels{pixel_rows::PixelAt(frame, first, y), end - first, corners[0].color};
    if (mapping.isAligned) {
      pixel_rows::Copy(pixels, texture, static_cast<int>(texel.x), static_cast<int>(texel.y));
    } else {
      pixel_rows::Sample(pixels, texture, {texel.x, texel.y, mapping.right.x, mapping.right.y});
    }
  }

  SDL_Surface& frame;
  const SDL_Rect& clip;
  const SDL_Surface& texture;
  std::span<const SDL_Vertex> corners;
  Mapping mapping{};
};

}  // namespace

void RasterizePolygon(SDL_Surface& frame, const SDL_Rect& clip, const SDL_Surface& texture,
                      std::span<const SDL_Vertex> corners) {
  Shape(frame, clip, texture, corners).Fill();
}
