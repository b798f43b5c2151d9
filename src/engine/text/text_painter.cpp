/*
 * Draws texts as quads and keeps what it has worked out. Draw finds or lays out a Run by its
 * layout key, has Resolve turn its glyphs into pictures when the scale or the atlas has changed,
 * and then places the kept quads along the transform's axes. Moving or fading a text thus needs no
 * new pictures. Frame advances the count by which long unused runs are dropped, once there are too
 * many.
 */
#include "engine/text/text_painter.h"

#include <cmath>

namespace {

constexpr size_t KeptRuns = 1000;
constexpr int KeptFrames = 60;

// How far the outline reaches beyond the letters.
float OutlineWidth(float size) {
  constexpr Vec2 steps[] = {{0, 0}, {16, 1.75f}, {20, 2.5f}, {28, 3.5f}, {48, 5}};
  size_t i = 1;
  while (i + 1 < std::size(steps) && size > steps[i].x) ++i;
  // A size of 18 lies halfway between 16 and 20 and gets 2.125. Above 48 the last slope runs on:
  // 68 gets 6.5.
  const Vec2 from = steps[i - 1], to = steps[i];
  return from.y + (to.y - from.y) * (size - from.x) / (to.x - from.x);
}

// Growing texts pass through few sizes, so that their glyphs need not be drawn anew in every frame.
float RoundedSize(float pixels) {
  const float step = pixels < 24 ? 0.5f : pixels < 64 ? 1 : 4;
  return std::max(step, std::round(pixels / step) * step);
}

}  // namespace

TextPainter::Run& TextPainter::RunOf(const std::string& text, const Rect& box, const TextStyle& style) {
  WriteLayoutKey(key, text, style, box.Size());
  const auto [entry, isNew] = runs.try_emplace(key);
  if (isNew) entry->second.layout = LayOutText(text, style, box.Size());
  return entry->second;
}

void TextPainter::Resolve(Run& run, const TextStyle& style, float pixelsPerUnit) {
  // Positions count from the first pen, so a run can be drawn elsewhere unchanged. There must be a
  // glyph, which Draw makes sure of.
  const Vec2 anchor = run.layout.glyphs.front().pen;
  const float pixels = RoundedSize(style.size * pixelsPerUnit);
  const float outline = OutlineWidth(style.size) * pixels / style.size;
  const float squeeze = std::round(run.layout.squeeze * 50) / 50;
  run.pixelsPerUnit = pixelsPerUnit;
  // Taken before glyphs are added: if that ages the atlas, the next Draw resolves the run again.
  run.age = atlas.Age();
  run.outlines.clear();
  run.faces.clear();
  for (const TextLayout::Placed& placed : run.layout.glyphs) {
    const Vec2 pen = (placed.pen - anchor) * pixelsPerUnit;
    // A pen at 3.4 rounds to 14 quarters, so the glyph stands at pixel 3 and is drawn with a shift
    // of 0.5.
    const float quarters = std::round(pen.x * 4);
    const Vec2 whole{std::floor(quarters / 4), std::round(pen.y)};
    const auto add = [&](std::vector<Quad>& quads, float width, std::optional<Colour> colour) {
      const GlyphPictures::Place picture =
          glyphs.Find(style.font, placed.glyph,
                      {.pixels = pixels, .outline = width, .squeeze = squeeze, .fraction = quarters / 4 - whole.x});
      if (picture.texture) quads.push_back({picture, whole + picture.box.Position(), colour});
    };
    if (style.outline) add(run.outlines, outline, {});
    add(run.faces, 0, placed.colour);
  }
}

void TextPainter::Draw(const std::string& text, const Rect& box, const TextStyle& style, const Transform& toPixels,
                       float alpha) {
  const float pixelsPerUnit = std::hypot(toPixels.c, toPixels.d);
  if (text.empty() || alpha <= 0 || pixelsPerUnit * style.size < 1) return;
  Run& run = RunOf(text, box, style);
  run.lastUse = frame;
  if (run.layout.glyphs.empty()) return;
  if (run.pixelsPerUnit != pixelsPerUnit || run.age != atlas.Age()) Resolve(run, style, pixelsPerUnit);

  Vec2 start = toPixels.Apply(box.Position() + run.layout.glyphs.front().pen);
  // The quads are in pixels already, so the scale is taken out of the axes.
  const Vec2 right = Vec2{toPixels.a, toPixels.b} * (1 / pixelsPerUnit);
  const Vec2 down = Vec2{toPixels.c, toPixels.d} * (1 / pixelsPerUnit);
  // Upright glyphs cover whole pixels.
  if (toPixels.b == 0 && toPixels.c == 0) start = {std::round(start.x), std::round(start.y)};
  const auto draw = [&](const std::vector<Quad>& quads, Colour colour) {
    const SDL_Color usual = Premultiplied(colour, alpha);
    for (const Quad& quad : quads) {
      const Vec2 corner = start + right * quad.corner.x + down * quad.corner.y;
      const Vec2 along = right * quad.picture.box.w, below = down * quad.picture.box.h;
      // A letter with a colour of its own still fades with the alpha of the style's colour.
      batch.AddQuad(quad.picture.texture, {corner, corner + along, corner + along + below, corner + below},
                    quad.picture.part,
                    quad.colour ? Premultiplied(*quad.colour, alpha * static_cast<float>(colour.a) / 255) : usual);
    }
  };
  // Outlines go first, so that they don't cover the letters beside them.
  if (style.outline) draw(run.outlines, *style.outline);
  draw(run.faces, style.colour);
}

void TextPainter::Fill(const std::array<Vec2, 4>& corners, SDL_Color colour) {
  const GlyphPictures::Place white = glyphs.White();
  batch.AddQuad(white.texture, corners, white.part, colour);
}

void TextPainter::Frame() {
  ++frame;
  if (runs.size() > KeptRuns) {
    std::erase_if(runs, [&](const auto& run) { return frame - run.second.lastUse > KeptFrames; });
  }
}
