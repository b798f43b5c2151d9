#include "engine/render/software_graphics.h"

#include <algorithm>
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
    auto* to = static_cast<uint8_t*>(surface->pixels) + area.y * surface->pitch + area.x * 4;
    const auto* from = static_cast<const uint8_t*>(pixels);
    for (int y = 0; y < area.h; ++y, to += surface->pitch, from += pitch) {
      std::copy_n(from, area.w * 4, to);
    }
  }

  const Surface surface;
};

}  // namespace

std::unique_ptr<Texture> SoftwareGraphics::MakeTexture(SDL_Point size) {
  return std::make_unique<SoftwareTexture>(size);
}

void SoftwareGraphics::SetSize(SDL_Point size) { frame = pixel_rows::MakeSurface(size); }

void SoftwareGraphics::Fill(const SDL_Rect& area, Colour colour) {
  SDL_FillRect(frame.get(), &area, SDL_MapRGBA(frame->format, colour.r, colour.g, colour.b, colour.a));
}

void SoftwareGraphics::Draw(Texture& texture, const SDL_Rect& clip, std::span<const SDL_Vertex> corners,
                            std::span<const int> triangles) {
  const SDL_Surface& from = *static_cast<SoftwareTexture&>(texture).surface;
  std::vector<SDL_Vertex> shape;
  for (size_t i = 0; i < triangles.size();) {
    const int first = triangles[i];
    int last = triangles[i + 1];
    shape = {corners[static_cast<size_t>(first)], corners[static_cast<size_t>(last)]};
    // Triangles that turn about the same corner are one shape.
    for (; i < triangles.size() && triangles[i] == first && triangles[i + 1] == last; i += 3) {
      last = triangles[i + 2];
      shape.push_back(corners[static_cast<size_t>(last)]);
    }
    RasterizePolygon(*frame, clip, from, shape);
  }
}

Surface SoftwareGraphics::Read() { return Surface(SDL_DuplicateSurface(frame.get())); }

// Parts may overlap, bands don't: each has its own rows.
void SoftwareGraphics::Cover(std::span<const SDL_Rect> parts, const DrawPiece& draw) {
  int pixels = 0;
  for (const SDL_Rect& part : parts) pixels += part.w * part.h;
  const int processors = static_cast<int>(std::thread::hardware_concurrency());
  const int bands = std::clamp(pixels / PixelsEach, 1, std::max(processors, 1));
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
  SDL_SetSurfaceBlendMode(frame.get(), SDL_BLENDMODE_NONE);
  for (SDL_Rect part : changed) SDL_BlitSurface(frame.get(), &part, seen, &part);
  SDL_UpdateWindowSurfaceRects(window, changed.data(), static_cast<int>(changed.size()));
}
