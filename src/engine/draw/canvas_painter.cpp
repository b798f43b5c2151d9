/*
 * Draws the items of a scene by turning pictures and boxes into textured polygons in pixels.
 * DrawAll sets `clip`, `toPixels` and `alpha` for each item before its component calls back into
 * the Draw methods, which depend on them. Boxes are first split into `pieces`, each pairing a
 * place with a part of the picture; ForEachLayer then finds the textures and colours, and the
 * pieces go to the batch whole or cut by wedges. Text and plain fills go to `texts` instead.
 */
#include "engine/draw/canvas_painter.h"

#include <algorithm>
#include <cmath>
#include <numbers>

#include "engine/scene/component.h"

namespace {

// Enough for the fullest screen, and for all who come and go in a battle. No sheet of theirs is finer than 2.
size_t TextureRoom(float pixelsPerUnit) {
  constexpr float PlainBytes = 56 << 20;
  // Room grows with the square of the density: 56 MiB at 1 or below, 126 at 1.5, and 224 from 2
  // on.
  const float density = std::clamp(pixelsPerUnit, 1.f, 2.f);
  return static_cast<size_t>(PlainBytes * density * density);
}

// Cuts off what lies on the left of the line through `centre` in the direction `along`.
void CutPolygon(std::vector<SDL_Vertex>& corners, Vec2 centre, Vec2 along) {
  // Zero or more means kept. With y pointing down, a line going up keeps what is right of it, and
  // one going down keeps what is left of it.
  const auto side = [&](const SDL_Vertex& v) {
    return along.x * (v.position.y - centre.y) - along.y * (v.position.x - centre.x);
  };
  std::vector<SDL_Vertex> kept;
  for (size_t i = 0; i < corners.size(); ++i) {
    const SDL_Vertex &here = corners[i], &next = corners[(i + 1) % corners.size()];
    const float a = side(here), b = side(next);
    if (a >= 0) kept.push_back(here);
    if ((a >= 0) == (b >= 0)) continue;
    // The signs differ here, so a - b cannot be zero. With a = 3 and b = -1 the edge is cut at 3/4
    // of its way.
    const float t = a / (a - b);
    const auto between = [t](SDL_FPoint p, SDL_FPoint q) {
      return SDL_FPoint{p.x + (q.x - p.x) * t, p.y + (q.y - p.y) * t};
    };
    kept.push_back({between(here.position, next.position), here.color, between(here.tex_coord, next.tex_coord)});
  }
  corners = std::move(kept);
}

// What is stretched would blur into its borders: half a pixel of it stays away from them. Of a plain middle one point
// is enough, which is much quicker to draw. The result and `middle` are shares of `side`.
float InsetOfMiddle(const Picture& picture, float middle, float side) {
  constexpr float WidestPlain = 4;
  // Half the middle on either side leaves a width of zero, the one point. Otherwise, with a side
  // of 100 and a density of 2, the inset is 0.5 / 2 / 100 = 0.0025.
  return std::round(middle * side) <= WidestPlain ? middle / 2 : 0.5f / picture.sheet->densities.front() / side;
}

using Wedge = CanvasPainter::Wedge;

// Two upright lines facing each other: with 0.25 and 0.75, a box 100 wide keeps what lies between
// 25 and 75.
std::vector<Wedge> UprightBand(const Rect& box, float from, float to) {
  return {{{{{box.x + box.w * from, box.y}, {0, -1}}, {{box.x + box.w * to, box.y}, {0, 1}}}}};
}

// Clockwise from the top. Pieces of at most a quarter turn, since two lines cannot enclose more than half of one.
std::vector<Wedge> RadialWedges(const Rect& box, float from, float to) {
  const auto direction = [](float share) {
    const float angle = share * 2 * std::numbers::pi_v<float>;
    return Vec2{std::sin(angle), -std::cos(angle)};
  };
  std::vector<Wedge> wedges;
  for (float start = from; start < to; start += 0.25f) {
    // The closing line is reversed so that its kept side faces the opening one. From 0 to 0.6 this
    // makes the pieces 0 to 0.25, 0.25 to 0.5 and 0.5 to 0.6; without a span there are none.
    wedges.push_back({{{box.Centre(), direction(start)}, {box.Centre(), direction(std::min(start + 0.25f, to)) * -1}}});
  }
  return wedges;
}

}  // namespace

void CanvasPainter::Open(Graphics& g) {
  graphics = &g;
  atlas.Open(g);
}

void CanvasPainter::Reload() {
  batch.Begin();
  atlas.Clear();
}

void CanvasPainter::DrawAll(const std::vector<DrawItem>& items, const SDL_Rect& canvas) {
  const float scale = static_cast<float>(canvas.w) / CanvasSize.x;
  const Transform canvasToPixels{scale, 0, 0, scale, static_cast<float>(canvas.x), static_cast<float>(canvas.y)};
  // Has to come before batch.Begin(), while the batch still holds the polygons of the previous
  // frame.
  for (const Polygon& polygon : batch.Polygons()) atlas.See(*polygon.texture);
  atlas.Frame(TextureRoom(scale));
  textures.Frame(scale);
  texts.Frame();
  batch.Begin();
  // Items with an empty clip are skipped below, so the first one drawn differs from this and sets
  // its clip in the batch.
  clip = {};
  for (const DrawItem& item : items) {
    if (!item.isDrawn || item.alpha <= 0 || item.clip.w <= 0 || item.clip.h <= 0) continue;
    Clip(item.clip, canvasToPixels);
    // The right side applies first: from the item to the canvas, then to pixels.
    toPixels = canvasToPixels * item.transform;
    alpha = item.alpha;
    item.component->Draw(*this);
  }
}

void CanvasPainter::Clip(const Rect& wanted, const Transform& canvasToPixels) {
  if (wanted == clip) return;
  clip = wanted;
  const auto bound = [](Vec2 p) {
    return Vec2{std::clamp(p.x, 0.f, CanvasSize.x), std::clamp(p.y, 0.f, CanvasSize.y)};
  };
  const Vec2 start = canvasToPixels.Apply(bound(wanted.Position()));
  const Vec2 end = canvasToPixels.Apply(bound(wanted.Position() + wanted.Size()));
  const int x = static_cast<int>(std::lround(start.x)), y = static_cast<int>(std::lround(start.y));
  // Both edges are rounded before subtracting, so neighbours meet without a gap: 10.4 to 20.6
  // becomes 10 with width 11, and a clip starting at 20.6 starts at 21.
  batch.SetClip({x, y, static_cast<int>(std::lround(end.x)) - x, static_cast<int>(std::lround(end.y)) - y});
}

float CanvasPainter::PixelsPerUnit(const Transform& t) const {
  // The more enlarged axis decides: scaled by 2 and 3 this gives 3, however the item is turned.
  return std::max(std::hypot(t.a, t.b), std::hypot(t.c, t.d));
}

template <class F>
void CanvasPainter::ForEachLayer(const Picture& picture, const PictureLook& look, float pixelsPerUnit, F draw) {
  const auto layer = [&](Variant variant, SDL_Color colour) {
    const Textures::Found found = textures.Find(*picture.sheet, variant, pixelsPerUnit);
    if (!found.texture) return;
    const Rect& area = picture.area;
    draw(found.texture,
         Rect{found.corner.x + area.x * found.unit.x, found.corner.y + area.y * found.unit.y, area.w * found.unit.x,
              area.h * found.unit.y},
         colour);
  };
  // At a whiteness of 0.3 the picture is drawn in full and its white variant over it at 0.3 of the
  // alpha. From 1 on, the white one alone is drawn.
  if (look.whiteness < 1) {
    layer(look.isGrey ? Variant::Grey : Variant::Plain, Premultiplied(look.tint, alpha, look.isAdditive));
  }
  if (look.whiteness > 0) {
    layer(Variant::White,
          Premultiplied(Colour(0xFFFFFF, look.tint.a), alpha * std::min(look.whiteness, 1.f), look.isAdditive));
  }
}

void CanvasPainter::DrawPicture(const Picture& picture, const Transform& place, const PictureLook& look) {
  const Transform all = toPixels * place;
  const Vec2 size = picture.area.Size();
  // Coordinates are counted from the pivot, so flipping mirrors about it: a width of 10 with the
  // pivot at 3 spans -3 to 7, and flipped 3 to -7.
  const float left = look.isFlipped ? picture.pivot.x : -picture.pivot.x;
  const float right = look.isFlipped ? left - size.x : left + size.x;
  const float top = -picture.pivot.y, bottom = top + size.y;
  const std::array<Vec2, 4> corners{all.Apply({left, top}), all.Apply({right, top}), all.Apply({right, bottom}),
                                    all.Apply({left, bottom})};
  ForEachLayer(picture, look, PixelsPerUnit(all), [&](Texture* texture, const Rect& part, SDL_Color colour) {
    batch.AddQuad(texture, corners, part, colour);
  });
}

std::array<Vec2, 4> CanvasPainter::Corners(const Rect& box) const {
  std::array<Vec2, 4> corners{toPixels.Apply(box.Position()), toPixels.Apply({box.x + box.w, box.y}),
                              toPixels.Apply(box.Position() + box.Size()), toPixels.Apply({box.x, box.y + box.h})};
  // Upright boxes end where pixels end.
  if (IsUpright()) {
    for (Vec2& corner : corners) corner = {std::round(corner.x), std::round(corner.y)};
  }
  return corners;
}

void CanvasPainter::SplitBox(const Picture& picture, const Rect& box, bool isFlipped) {
  pieces.clear();
  // A turned outline would end in steps. Half a pixel of the clear space round the picture lets it end softly.
  const float soft = IsUpright() ? 0 : 0.5f / picture.sheet->densities.front();
  if (picture.borders) return SplitAtBorders(picture, box, soft);
  // The margin as a share of the picture: 0.5 of a width of 10 is 0.05, so the piece spans -0.05
  // to 1.05 and the box grows by the same share. Flipped, it runs backwards from 1.05.
  const float across = soft / picture.area.w, down = soft / picture.area.h;
  const Rect whole{-across, -down, 1 + 2 * across, 1 + 2 * down};
  pieces.push_back({{box.x + whole.x * box.w, box.y + whole.y * box.h, whole.w * box.w, whole.h * box.h},
                    isFlipped ? Rect{1 - whole.x, whole.y, -whole.w, whole.h} : whole});
}

void CanvasPainter::SplitAtBorders(const Picture& picture, const Rect& box, float soft) {
  const Vec2 size = picture.area.Size();
  const Picture::Borders& borders = *picture.borders;
  // The shadow hangs below the box, so the picture is laid out over a greater height than the box
  // has.
  const float height = box.h + borders.shadow;
  // A box that is smaller than its borders squeezes them.
  const float across = std::min(1.f, box.w / (borders.left + borders.right));
  const float down = std::min(1.f, height / (borders.top + borders.bottom));
  const float xs[] = {box.x - soft, box.x + borders.left * across, box.x + box.w - borders.right * across,
                      box.x + box.w + soft};
  const float ys[] = {box.y - soft, box.y + borders.top * down, box.y + height - borders.bottom * down,
                      box.y + height + soft};
  // The same cuts in shares of the picture, where borders are never squeezed.
  const float us[] = {-soft / size.x, borders.left / size.x, 1 - borders.right / size.x, 1 + soft / size.x};
  const float vs[] = {-soft / size.y, borders.top / size.y, 1 - borders.bottom / size.y, 1 + soft / size.y};
  const float insetX = InsetOfMiddle(picture, us[2] - us[1], size.x);
  const float insetY = InsetOfMiddle(picture, vs[2] - vs[1], size.y);
  for (int row = 0; row < 3; ++row) {
    for (int column = 0; column < 3; ++column) {
      const Rect piece{xs[column], ys[row], xs[column + 1] - xs[column], ys[row + 1] - ys[row]};
      if (piece.w <= 0 || piece.h <= 0) continue;
      // Only the stretched middle column and row are inset; corners keep their full part.
      const float u = column == 1 ? insetX : 0, v = row == 1 ? insetY : 0;
      pieces.push_back(
          {piece, {us[column] + u, vs[row] + v, us[column + 1] - us[column] - 2 * u, vs[row + 1] - vs[row] - 2 * v}});
    }
  }
}

void CanvasPainter::DrawBox(const Picture& picture, const Rect& box, const PictureLook& look) {
  SplitBox(picture, box, look.isFlipped);
  // A stretched picture needs a finer sheet: 100 drawn 200 wide counts double. With borders, the
  // corners keep their size, so 1 is enough.
  const float density = picture.borders ? 1 : std::max(box.w / picture.area.w, box.h / picture.area.h);
  ForEachLayer(
      picture, look, PixelsPerUnit(toPixels) * density, [&](Texture* texture, const Rect& whole, SDL_Color colour) {
        for (const auto& [pieceBox, part] : pieces) {
          batch.AddQuad(texture, Corners(pieceBox),
                        {whole.x + part.x * whole.w, whole.y + part.y * whole.h, part.w * whole.w, part.h * whole.h},
                        colour);
        }
      });
}

void CanvasPainter::DrawBoxPart(const Picture& picture, const Rect& box, float from, float to, bool isRadial,
                                const PictureLook& look) {
  SplitBox(picture, box, look.isFlipped);
  const std::vector<Wedge> wedges = isRadial ? RadialWedges(box, from, to) : UprightBand(box, from, to);
  ForEachLayer(picture, look, PixelsPerUnit(toPixels), [&](Texture* texture, const Rect& whole, SDL_Color colour) {
    for (const Piece& piece : pieces) {
      for (const Wedge& wedge : wedges) AddCut(texture, piece, whole, colour, wedge);
    }
  });
}

void CanvasPainter::AddCut(Texture* texture, const Piece& piece, const Rect& whole, SDL_Color colour,
                           const Wedge& wedge) {
  const std::array<Vec2, 4> places = Corners(piece.box);
  const float left = whole.x + piece.part.x * whole.w, right = left + piece.part.w * whole.w;
  const float top = whole.y + piece.part.y * whole.h, bottom = top + piece.part.h * whole.h;
  const SDL_FPoint parts[] = {{left, top}, {right, top}, {right, bottom}, {left, bottom}};
  std::vector<SDL_Vertex> polygon;
  for (size_t i = 0; i < 4; ++i) polygon.push_back({{places[i].x, places[i].y}, colour, parts[i]});

  // A negative determinant means mirroring, which swaps the sides of every line; reversing the
  // direction restores the side to keep.
  const float turn = toPixels.a * toPixels.d < toPixels.b * toPixels.c ? -1.f : 1.f;  // Mirrored: the other side.
  for (const Ray& ray : wedge) {
    const Vec2 start = toPixels.Apply(ray.start);
    // The direction is the difference of two transformed points, so that the shift drops out.
    CutPolygon(polygon, start, (toPixels.Apply(ray.start + ray.along) - start) * turn);
  }
  // Fewer than three corners enclose nothing. Cutting a convex shape by lines leaves it convex, as
  // a fan of triangles needs.
  if (polygon.size() > 2) batch.AddPolygon(texture, polygon);
}

void CanvasPainter::FillBox(const Rect& box, Colour colour) { texts.Fill(Corners(box), Premultiplied(colour, alpha)); }

void CanvasPainter::DrawText(const std::string& text, const Rect& box, const TextStyle& style) {
  texts.Draw(text, box, style, toPixels, alpha);
}
