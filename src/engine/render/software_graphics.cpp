#include "engine/render/software_graphics.h"

#include <algorithm>
#include <cstring>
#include <future>
#include <string>
#include <thread>
#include <vector>

#include "engine/base/log.h"
#include "engine/render/pixel_rows.h"
#include "engine/render/rasterizer.h"

namespace {

constexpr int PixelsEach = 500'000;  // Fewer are not worth another thread.

class SoftwareTexture final : public Texture {
 public:
  explicit SoftwareTexture(SDL_Point size) : surface(pixel_rows::MakeSurface(size)) {}
  void Write(const SDL_Rect& area, const void* pixels, int pitch) override {
    const auto* from = static_cast<const uint8_t*>(pixels);
    for (int y = 0; y < area.h; ++y, from += pitch) {
      std::memcpy(pixel_rows::PixelAt(*surface, area.x, area.y + y), from, static_cast<size_t>(area.w) * 4);
    }
  }

  const Surface surface;
};

}  // namespace

std::unique_ptr<Texture> SoftwareGraphics::MakeTexture(SDL_Point size) {
  return std::make_unique<SoftwareTexture>(size);
}

void SoftwareGraphics::SetSize(SDL_Point size) { frame = pixel_rows::MakeSurface(size); }

// SDL's own fill writes past the cache, where all that is drawn next would miss it.
void SoftwareGraphics::Fill(const SDL_Rect& area, Colour colour) {
  for (int y = area.y; y < area.y + area.h; ++y) {
    pixel_rows::Cover({pixel_rows::PixelAt(*frame, area.x, y), area.w, {colour.r, colour.g, colour.b, colour.a}});
  }
}

void SoftwareGraphics::Draw(const SDL_Rect& part, std::span<const Polygon> polygons,
                            std::span<const SDL_Vertex> corners) {
  for (const Polygon& polygon : polygons) {
    const SDL_Rect seen = Intersection(polygon.box, part);
    if (SDL_RectEmpty(&seen)) continue;
    RasterizePolygon(*frame, seen, *static_cast<SoftwareTexture*>(polygon.texture)->surface,
                     corners.subspan(polygon.firstCorner, polygon.cornerCount));
  }
}

Surface SoftwareGraphics::Read() { return Surface(SDL_DuplicateSurface(frame.get())); }

// Parts may overlap, bands don't: each has its own rows.
void SoftwareGraphics::Cover(std::span<const SDL_Rect> parts, const DrawPiece& draw) {
  int pixels = 0;
  for (const SDL_Rect& part : parts) pixels += part.w * part.h;
  static const int processors = std::max(static_cast<int>(std::thread::hardware_concurrency()), 1);
  const int bands = std::clamp(pixels / PixelsEach, 1, processors);
  const auto drawBand = [&](int number) {
    const int top = frame->h * number / bands, bottom = frame->h * (number + 1) / bands;
    const SDL_Rect band{0, top, frame->w, bottom - top};
    for (SDL_Rect piece : parts) {
      if (SDL_IntersectRect(&piece, &band, &piece)) draw(piece);
    }
  };
  std::vector<std::future<void>> others;
  for (int i = 1; i < bands; ++i) others.push_back(std::async(std::launch::async, drawBand, i));
  drawBand(0);
}

void SoftwareGraphics::Show(std::span<const SDL_Rect> changed) {
  if (!window) return;
  SDL_Surface* seen = SDL_GetWindowSurface(window);
  if (!seen) return LogWarningOnce(std::string("The window shows nothing: ") + SDL_GetError());
  for (SDL_Rect part : changed) SDL_BlitSurface(frame.get(), &part, seen, &part);
  SDL_UpdateWindowSurfaceRects(window, changed.data(), static_cast<int>(changed.size()));
}
