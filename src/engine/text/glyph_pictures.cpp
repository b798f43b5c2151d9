/*
 * Keeps drawn glyphs in the texture atlas and finds them again by a packed key. Find and White
 * share one map and call ForgetOld before they look, so that they don't return a place that the
 * atlas has given up.
 */
#include "engine/text/glyph_pictures.h"

#include <cmath>
#include <utility>

namespace {

constexpr uint64_t WhiteKey = ~uint64_t{0};

// Each value has its own bits and must fit them: 12 bits of half pixels reach 2047.5. Looks that
// round to the same steps share one picture.
uint64_t KeyOf(Font font, const ShapedGlyph& glyph, const GlyphLook& look) {
  const auto steps = [](float value, float perUnit) { return static_cast<uint64_t>(std::lround(value * perUnit)); };
  uint64_t key = glyph.index;
  key = key << 3 | glyph.file;
  key = key << 1 | static_cast<uint64_t>(font);
  key = key << 12 | steps(look.pixels, 2);
  key = key << 12 | steps(look.outline, 16);
  key = key << 7 | steps(look.squeeze, 100);
  return key << 3 | steps(look.fraction, 4);
}

// Colours are their coverage. The edge is clear, so that neighbours don't show.
std::vector<uint32_t> WithEdge(const GlyphBitmap& bitmap) {
  const auto width = static_cast<size_t>(bitmap.width), height = static_cast<size_t>(bitmap.height);
  std::vector<uint32_t> pixels((width + 2) * (height + 2), 0);
  for (size_t y = 0; y < height; ++y) {
    for (size_t x = 0; x < width; ++x) {
      // The product repeats the byte in all four channels: 0x80 becomes 0x80808080.
      pixels[(y + 1) * (width + 2) + x + 1] = bitmap.coverage[y * width + x] * 0x01010101u;
    }
  }
  return pixels;
}

}  // namespace

void GlyphPictures::ForgetOld() {
  // The new age is kept here in the same step, so one change leads to one sweep.
  if (std::exchange(age, atlas.Age()) == age) return;
  std::erase_if(places, [&](const auto& place) { return !atlas.Has(place.second.at); });
}

GlyphPictures::Place GlyphPictures::Find(Font font, const ShapedGlyph& glyph, const GlyphLook& look) {
  ForgetOld();
  const auto [entry, isNew] = places.try_emplace(KeyOf(font, glyph, look));
  if (!isNew) return entry->second;
  const GlyphBitmap bitmap = Typeface::Get(font).Draw(glyph, look);
  // The empty entry stays in the map, so a space isn't drawn anew at each look. TextPainter skips
  // a place without a texture.
  if (bitmap.coverage.empty()) return {};
  const int width = bitmap.width + 2, height = bitmap.height + 2;
  const TextureAtlas::Place at = atlas.Add(width, height, WithEdge(bitmap).data(), width * 4);
  const Vec2 size{static_cast<float>(width), static_cast<float>(height)};
  const Vec2 share = size * at.pixel;
  // The clear edge moves the box one pixel up and left of the bitmap.
  return entry->second = {at.texture,
                          {at.corner.x, at.corner.y, share.x, share.y},
                          {static_cast<float>(bitmap.left - 1), static_cast<float>(bitmap.top - 1), size.x, size.y},
                          at};
}

GlyphPictures::Place GlyphPictures::White() {
  ForgetOld();
  const auto [entry, isNew] = places.try_emplace(WhiteKey);
  if (!isNew) return entry->second;
  constexpr int side = 4;
  const std::vector<uint32_t> pixels(side * side, ~0u);
  const TextureAtlas::Place at = atlas.Add(side, side, pixels.data(), side * 4);
  const Vec2 middle = at.corner + at.pixel * (side / 2);  // One point: its neighbours are white, too.
  return entry->second = {at.texture, {middle.x, middle.y, 0, 0}, {}, at};
}
