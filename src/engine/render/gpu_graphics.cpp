#include "engine/render/gpu_graphics.h"

#include <algorithm>
#include <cstring>
#include <stdexcept>
#include <string>

namespace {

class CardTexture final : public Texture {
 public:
  CardTexture(SDL_Renderer& renderer, SDL_Point size)
      : texture(SDL_CreateTexture(&renderer, Graphics::Format, SDL_TEXTUREACCESS_STATIC, size.x, size.y)) {
    static const SDL_BlendMode premultiplied =
        SDL_ComposeCustomBlendMode(SDL_BLENDFACTOR_ONE, SDL_BLENDFACTOR_ONE_MINUS_SRC_ALPHA, SDL_BLENDOPERATION_ADD,
                                   SDL_BLENDFACTOR_ONE, SDL_BLENDFACTOR_ONE_MINUS_SRC_ALPHA, SDL_BLENDOPERATION_ADD);
    SDL_SetTextureBlendMode(texture, premultiplied);
    SDL_SetTextureScaleMode(texture, SDL_ScaleModeLinear);
  }
  ~CardTexture() override { SDL_DestroyTexture(texture); }
  CardTexture(const CardTexture&) = delete;
  CardTexture& operator=(const CardTexture&) = delete;

  void Write(const SDL_Rect& area, const void* pixels, int pitch) override {
    SDL_UpdateTexture(texture, &area, pixels, pitch);
  }

  SDL_Texture* const texture;
};

}  // namespace

GpuGraphics::GpuGraphics(SDL_Window& window, bool p)
    : renderer(SDL_CreateRenderer(
                   &window, -1,
                   SDL_RENDERER_ACCELERATED | SDL_RENDERER_TARGETTEXTURE | (p ? Uint32{SDL_RENDERER_PRESENTVSYNC} : 0)),
               SDL_DestroyRenderer),
      frame(nullptr, SDL_DestroyTexture),
      isPaced(p) {
  if (!renderer) throw std::runtime_error(std::string("The window cannot be drawn in: ") + SDL_GetError());
  SDL_RendererInfo card{};
  SDL_GetRendererInfo(renderer.get(), &card);
  if (card.max_texture_width > 0) largestSide = std::min(card.max_texture_width, card.max_texture_height);
}

bool GpuGraphics::IsImitated() const {
  constexpr unsigned RendererName = 0x1F01;
  const auto ask = reinterpret_cast<const char* (*)(unsigned)>(SDL_GL_GetProcAddress("glGetString"));
  const char* name = ask ? ask(RendererName) : nullptr;
  return name && (std::strstr(name, "llvmpipe") || std::strstr(name, "softpipe"));
}

std::unique_ptr<Texture> GpuGraphics::MakeTexture(SDL_Point wanted) {
  return std::make_unique<CardTexture>(*renderer, wanted);
}

// SDL keeps the memory of a frame until another of the very same size follows. So it only grows, and in large steps: a
// window whose edge is dragged passes hundreds of sizes.
void GpuGraphics::SetSize(SDL_Point wanted) {
  constexpr int Step = 512;
  size = wanted;
  if (size.x <= room.x && size.y <= room.y) return;
  const auto grown = [](int had, int needed) { return std::max(had, (needed + Step - 1) / Step * Step); };
  room = {grown(room.x, size.x), grown(room.y, size.y)};
  frame.reset(SDL_CreateTexture(renderer.get(), Format, SDL_TEXTUREACCESS_TARGET, room.x, room.y));
  SDL_SetRenderTarget(renderer.get(), frame.get());
}

void GpuGraphics::Fill(const SDL_Rect& area, Colour colour) {
  SDL_SetRenderDrawColor(renderer.get(), colour.r, colour.g, colour.b, colour.a);
  SDL_RenderFillRect(renderer.get(), &area);
}

// In one call for as long as the texture and the clip stay the same.
void GpuGraphics::Draw(const SDL_Rect& part, std::span<const Polygon> polygons, std::span<const SDL_Vertex> corners) {
  while (!polygons.empty()) {
    const Polygon& first = polygons.front();
    const auto end = std::find_if(polygons.begin(), polygons.end(), [&](const Polygon& other) {
      return other.texture != first.texture || !SDL_RectEquals(&other.clip, &first.clip);
    });
    DrawAlike(Intersection(first.clip, part), {polygons.begin(), end}, corners.subspan(first.firstCorner));
    polygons = {end, polygons.end()};
  }
  SDL_RenderSetClipRect(renderer.get(), nullptr);
}

void GpuGraphics::DrawAlike(const SDL_Rect& clip, std::span<const Polygon> polygons,
                            std::span<const SDL_Vertex> corners) {
  if (SDL_RectEmpty(&clip)) return;
  triangles.clear();
  int count = 0;
  for (const Polygon& polygon : polygons) {
    const int first = count;
    count += static_cast<int>(polygon.cornerCount);
    for (int last = first + 2; last < count; ++last) triangles.insert(triangles.end(), {first, last - 1, last});
  }
  SDL_RenderSetClipRect(renderer.get(), &clip);
  SDL_RenderGeometry(renderer.get(), static_cast<CardTexture*>(polygons.front().texture)->texture, corners.data(),
                     count, triangles.data(), static_cast<int>(triangles.size()));
}

Surface GpuGraphics::Read() {
  Surface seen(SDL_CreateRGBSurfaceWithFormat(0, size.x, size.y, 32, Format));
  const SDL_Rect all{0, 0, size.x, size.y};
  SDL_RenderReadPixels(renderer.get(), &all, Format, seen->pixels, seen->pitch);
  return seen;
}

void GpuGraphics::Cover(std::span<const SDL_Rect> parts, const DrawPiece& draw) {
  std::for_each(parts.begin(), parts.end(), draw);
}

void GpuGraphics::Show(std::span<const SDL_Rect>) {
  const SDL_Rect all{0, 0, size.x, size.y};
  SDL_SetRenderTarget(renderer.get(), nullptr);
  SDL_RenderCopy(renderer.get(), frame.get(), &all, nullptr);
  SDL_RenderPresent(renderer.get());
  SDL_SetRenderTarget(renderer.get(), frame.get());
}
