#include "engine/glyph_atlas.h"

#include <algorithm>
#include <cmath>

namespace {

constexpr int Side = 1024;
constexpr int Gap = 1;
constexpr int WhiteSide = 4;

uint64_t KeyOf(Font font, const ShapedGlyph& glyph, const GlyphLook& look) {
  const auto steps = [](float value, float perUnit) { return static_cast<uint64_t>(std::lround(value * perUnit)); };
  uint64_t key = glyph.index;
  key = key << 3 | glyph.file;
  key = key << 1 | static_cast<uint64_t>(font);
  key = key << 12 | steps(look.pixels, 4);
  key = key << 12 | steps(look.outline, 16);
  key = key << 7 | steps(look.squeeze, 100);
  return key << 3 | steps(look.fraction, 4);
}

Rect PartOf(int x, int y, int width, int height) {
  constexpr float unit = 1.f / Side;
  return {static_cast<float>(x) * unit, static_cast<float>(y) * unit, static_cast<float>(width) * unit,
          static_cast<float>(height) * unit};
}

}  // namespace

GlyphAtlas::GlyphAtlas(SDL_Renderer& renderer, Batch& b)
    : batch(b), texture(SDL_CreateTexture(&renderer, SDL_PIXELFORMAT_RGBA32, SDL_TEXTUREACCESS_STATIC, Side, Side)) {
  SDL_SetTextureBlendMode(texture.get(), PremultipliedBlend());
  SDL_SetTextureScaleMode(texture.get(), SDL_ScaleModeLinear);
  Empty();
}

Rect GlyphAtlas::White() const { return PartOf(1, 1, WhiteSide - 2, WhiteSide - 2); }

void GlyphAtlas::Empty() {
  batch.Flush();
  places.clear();
  ++generation;
  std::vector<uint32_t> pixels(Side * Side, 0);
  for (int y = 0; y < WhiteSide; ++y) std::fill_n(pixels.begin() + y * Side, WhiteSide, ~0u);
  SDL_UpdateTexture(texture.get(), nullptr, pixels.data(), Side * 4);
  next = {WhiteSide + Gap, 0};
  shelfHeight = WhiteSide;
}

SDL_Point GlyphAtlas::MakeRoom(int width, int height) {
  if (next.x + width > Side) next = {0, next.y + shelfHeight + Gap}, shelfHeight = 0;
  if (next.y + height > Side) {
    Empty();
    return MakeRoom(width, height);
  }
  const SDL_Point place = next;
  next.x += width + Gap;
  shelfHeight = std::max(shelfHeight, height);
  return place;
}

GlyphAtlas::Place GlyphAtlas::Find(Font font, const ShapedGlyph& glyph, const GlyphLook& look) {
  const uint64_t key = KeyOf(font, glyph, look);
  if (const auto found = places.find(key); found != places.end()) return found->second;

  const GlyphBitmap bitmap = Typeface::Get(font).Draw(glyph, look);
  if (bitmap.coverage.empty() || bitmap.width > Side / 2 || bitmap.height > Side / 2) return places[key] = {};
  const SDL_Point at = MakeRoom(bitmap.width, bitmap.height);
  std::vector<uint32_t> pixels(bitmap.coverage.size());
  std::transform(bitmap.coverage.begin(), bitmap.coverage.end(), pixels.begin(),
                 [](uint8_t coverage) { return coverage * 0x01010101u; });
  const SDL_Rect area{at.x, at.y, bitmap.width, bitmap.height};
  SDL_UpdateTexture(texture.get(), &area, pixels.data(), bitmap.width * 4);
  return places[key] = {PartOf(at.x, at.y, bitmap.width, bitmap.height),
                        {static_cast<float>(bitmap.left), static_cast<float>(bitmap.top),
                         static_cast<float>(bitmap.width), static_cast<float>(bitmap.height)}};
}
