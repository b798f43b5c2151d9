#include "engine/render/pixel_rows.h"

#include <cstring>

// Each loop is compiled twice, and the program's start picks the one that the processor can run. With clang there is
// one version: it lets no step return a vector that only AVX has registers for, not even a step that is always inlined.
#if defined(__x86_64__) && !defined(__clang__)
#define FOR_EACH_PROCESSOR __attribute__((target_clones("avx2", "default")))
#else
#define FOR_EACH_PROCESSOR
#endif
// Their steps must become part of them. So no vector is ever passed, and nobody needs a warning about how it would be.
#define STEP __attribute__((always_inline)) inline
#pragma GCC diagnostic ignored "-Wpsabi"

namespace pixel_rows {
namespace {

constexpr int AtOnce = 8;
// Between two frames the textures leave the cache, and rows are too short for the processor to see the next one coming.
constexpr int RowsAhead = 4;
using Pixels = uint32_t __attribute__((vector_size(4 * AtOnce)));
using Places = int32_t __attribute__((vector_size(4 * AtOnce)));
using Channels = uint16_t __attribute__((vector_size(4 * AtOnce)));  // Two of each pixel, with room for products.
using Neighbours = uint64_t __attribute__((vector_size(4 * AtOnce)));
using Floats = float __attribute__((vector_size(4 * AtOnce)));  // Only these are shuffled in one step.
constexpr Places Lanes{0, 1, 2, 3, 4, 5, 6, 7};

struct Colours {
  Channels blueRed, greenAlpha;
};

STEP Colours Split(const Pixels& pixels) { return {Channels(pixels) & 0xFF, Channels(pixels) >> 8}; }
STEP Channels ForBothChannels(const Pixels& value) { return Channels(value | value << 16); }

// Shares of 255. Exact for all and for nothing.
STEP Channels Times(const Channels& a, const Channels& b) { return (a * b + 255) >> 8; }

// In steps of 1/256 from the first to the second.
STEP Colours Mix(const Colours& first, const Colours& second, const Channels& share) {
  return {(first.blueRed * (256 - share) + second.blueRed * share) >> 8,
          (first.greenAlpha * (256 - share) + second.greenAlpha * share) >> 8};
}

// What is too bright is as bright as can be.
STEP Channels Capped(const Channels& sum) { return (sum | -(sum >> 8)) & 0xFF; }

STEP Pixels Load(const uint32_t* from) {
  Pixels pixels;
  std::memcpy(&pixels, from, sizeof(pixels));
  return pixels;
}

STEP bool AreZero(const Pixels& pixels) {
  const auto words = Neighbours(pixels);
  return (words[0] | words[1] | words[2] | words[3]) == 0;
}

STEP uint32_t TintOf(const Row& row) {
  return uint32_t{row.tint.a} << 24 | uint32_t{row.tint.r} << 16 | uint32_t{row.tint.g} << 8 | row.tint.b;
}

// Over the row's pixels from `at` on.
STEP void Blend(const Row& row, int at, const Colours& colours, uint32_t tint) {
  const auto isInRow = Channels((Lanes + (at - row.count)) >> 31);
  Colours over{colours.blueRed & isInRow, colours.greenAlpha & isInRow};
  if (tint != ~0u) {
    const Colours factors = Split(Pixels{} + tint);
    over = {Times(over.blueRed, factors.blueRed), Times(over.greenAlpha, factors.greenAlpha)};
  }
  const Channels kept = 255 - ForBothChannels(Pixels(over.greenAlpha) >> 16);
  const Colours below = Split(Load(row.pixels + at));
  const Channels result =
      Capped(over.blueRed + Times(below.blueRed, kept)) | Capped(over.greenAlpha + Times(below.greenAlpha, kept)) << 8;
  std::memcpy(row.pixels + at, &result, sizeof(result));
}

STEP Places Clamp(const Places& places, int most) {
  const Places beyond = (places & ~(places >> 31)) - most;
  return most + (beyond & beyond >> 31);
}

STEP uint64_t TwoAt(const uint32_t* texel) {
  uint64_t two;
  std::memcpy(&two, texel, sizeof(two));
  return two;
}

struct SideBySide {
  Pixels left, right;
};

STEP SideBySide Gather(const uint32_t* texels, const Pixels& at) {
  const auto a =
      Pixels(Neighbours{TwoAt(texels + at[0]), TwoAt(texels + at[1]), TwoAt(texels + at[4]), TwoAt(texels + at[5])});
  const auto b =
      Pixels(Neighbours{TwoAt(texels + at[2]), TwoAt(texels + at[3]), TwoAt(texels + at[6]), TwoAt(texels + at[7])});
  return {Pixels(__builtin_shufflevector(Floats(a), Floats(b), 0, 2, 8, 10, 4, 6, 12, 14)),
          Pixels(__builtin_shufflevector(Floats(a), Floats(b), 1, 3, 9, 11, 5, 7, 13, 15))};
}

// Places are counted in steps of 1/65536 texel.
STEP uint32_t Steps(double texels) { return static_cast<uint32_t>(static_cast<int64_t>(texels * 65536)); }

FOR_EACH_PROCESSOR void CopyRow(const Row row, const uint32_t* texels, int pitch) {
  const uint32_t tint = TintOf(row);
  for (int at = 0; at < row.count; at += AtOnce) {
    __builtin_prefetch(texels + at + RowsAhead * pitch);
    const Pixels over = Load(texels + at);
    if (tint == ~0u && at + AtOnce <= row.count && AreZero(~over >> 24)) {
      std::memcpy(row.pixels + at, &over, sizeof(over));
    } else if (!AreZero(over)) {
      Blend(row, at, Split(over), tint);
    }
  }
}

FOR_EACH_PROCESSOR void SampleRow(const Row row, const SDL_Surface& texture, const Walk& walk) {
  const uint32_t tint = TintOf(row), stepX = Steps(walk.stepX), stepY = Steps(walk.stepY);
  const int right = (texture.w - 1) * 65536 - 1, bottom = (texture.h - 1) * 65536 - 1, pitch = texture.pitch / 4;
  const auto* texels = static_cast<const uint32_t*>(texture.pixels);
  Pixels x = Steps(walk.x - 0.5) + Pixels(Lanes) * stepX, y = Steps(walk.y - 0.5) + Pixels(Lanes) * stepY;
  for (int at = 0; at < row.count; at += AtOnce, x += AtOnce * stepX, y += AtOnce * stepY) {
    const Places u = Clamp(Places(x), right), v = Clamp(Places(y), bottom);
    const auto corners = Pixels((v >> 16) * pitch + (u >> 16));
    const SideBySide upper = Gather(texels, corners), lower = Gather(texels + pitch, corners);
    // Two rows, as a picture that is drawn smaller skips some.
    __builtin_prefetch(texels + corners[0] + RowsAhead * pitch);
    __builtin_prefetch(texels + corners[0] + (RowsAhead + 1) * pitch);
    if (AreZero(upper.left | upper.right | lower.left | lower.right)) continue;
    const Channels across = ForBothChannels(Pixels(u) >> 8 & 255), down = ForBothChannels(Pixels(v) >> 8 & 255);
    const Colours left = Mix(Split(upper.left), Split(lower.left), down);
    Blend(row, at, Mix(left, Mix(Split(upper.right), Split(lower.right), down), across), tint);
  }
}

FOR_EACH_PROCESSOR void CoverRow(const Row row, uint32_t colour) {
  const Pixels over = Pixels{} + colour;
  const Colours colours = Split(over);
  int at = 0;
  if (colour >> 24 == 255) {
    for (; at + AtOnce <= row.count; at += AtOnce) std::memcpy(row.pixels + at, &over, sizeof(over));
  }
  for (; at < row.count; at += AtOnce) Blend(row, at, colours, ~0u);
}

}  // namespace

Surface MakeSurface(SDL_Point size) {
  // The bytes of Graphics::Format. Told nothing of their alpha, SDL copies them into a window as they are.
  Surface surface(SDL_CreateRGBSurfaceWithFormat(0, size.x + AtOnce, size.y, 32, SDL_PIXELFORMAT_XRGB8888));
  surface->w = size.x;
  SDL_SetClipRect(surface.get(), nullptr);
  return surface;
}

void Cover(const Row& row) { CoverRow(row, TintOf(row)); }

void Copy(const Row& row, const SDL_Surface& texture, int x, int y) {
  CopyRow(row, PixelAt(texture, x, y), texture.pitch / 4);
}

void Sample(const Row& row, const SDL_Surface& texture, const Walk& walk) {
  if (Steps(walk.stepX) != 0 || Steps(walk.stepY) != 0) return SampleRow(row, texture, walk);
  // A fill, or the stretched middle of a block: all pixels get the colour of the first.
  uint32_t first[AtOnce] = {};
  SampleRow({first, 1, row.tint}, texture, walk);
  if (first[0] != 0) CoverRow(row, first[0]);
}

}  // namespace pixel_rows
