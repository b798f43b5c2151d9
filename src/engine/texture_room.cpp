#include "engine/texture_room.h"

#include <algorithm>

namespace {

constexpr int PageWidth = 2048, PageHeight = 1024;
constexpr int LargestShared = 1024;  // What is larger has a texture of its own.
constexpr size_t RoomBytes = 32 << 20;
constexpr int LeastFramesFilled =
    1200;  // When more than this room is seen at once, it must not be emptied all the time.

}  // namespace

SDL_BlendMode PremultipliedBlend() {
  static const SDL_BlendMode mode =
      SDL_ComposeCustomBlendMode(SDL_BLENDFACTOR_ONE, SDL_BLENDFACTOR_ONE_MINUS_SRC_ALPHA, SDL_BLENDOPERATION_ADD,
                                 SDL_BLENDFACTOR_ONE, SDL_BLENDFACTOR_ONE_MINUS_SRC_ALPHA, SDL_BLENDOPERATION_ADD);
  return mode;
}

void TextureRoom::Frame() {
  if (++framesSinceEmptied < LeastFramesFilled || bytes <= RoomBytes) return;
  framesSinceEmptied = 0;
  pages.clear();
  bytes = 0;
  ++age;
}

void TextureRoom::AddPage(SDL_Point size) {
  SDL_Texture* texture = SDL_CreateTexture(&renderer, SDL_PIXELFORMAT_RGBA32, SDL_TEXTUREACCESS_STATIC, size.x, size.y);
  SDL_SetTextureBlendMode(texture, PremultipliedBlend());
  SDL_SetTextureScaleMode(texture, SDL_ScaleModeLinear);
  pages.push_back({{texture, SDL_DestroyTexture}, size, {}});
}

bool TextureRoom::FindRoom(Page& page, int width, int height, SDL_Point& place) {
  // On a shelf that is hardly higher than needed, else on a new one.
  const int highest = height + height / 4 + 2;
  Shelf* best = nullptr;
  for (Shelf& shelf : page.shelves) {
    const bool fits = shelf.height >= height && shelf.height <= highest && shelf.x + width <= page.size.x;
    if (fits && (!best || shelf.height < best->height)) best = &shelf;
  }
  if (!best) {
    if (page.bottom + height > page.size.y || width > page.size.x) return false;
    best = &page.shelves.emplace_back(Shelf{0, page.bottom, height});
    page.bottom += height;
    bytes += static_cast<size_t>(page.size.x) * static_cast<size_t>(height) * 4;
  }
  place = {best->x, best->y};
  best->x += width;
  return true;
}

TextureRoom::Place TextureRoom::Add(int width, int height, const void* pixels, int pitch) {
  SDL_Point corner{0, 0};
  const bool isShared = width <= LargestShared && height <= LargestShared;
  const auto hasRoom = [&](Page& page) { return FindRoom(page, width, height, corner); };
  auto page = isShared ? std::find_if(pages.begin(), pages.end(), hasRoom) : pages.end();
  if (page == pages.end()) {
    AddPage(isShared ? SDL_Point{PageWidth, PageHeight} : SDL_Point{width, height});
    page = pages.end() - 1;
    hasRoom(*page);
  }
  const SDL_Rect area{corner.x, corner.y, width, height};
  SDL_UpdateTexture(page->texture.get(), &area, pixels, pitch);
  const Vec2 pixel{1 / static_cast<float>(page->size.x), 1 / static_cast<float>(page->size.y)};
  return {page->texture.get(), pixel * Vec2{static_cast<float>(corner.x), static_cast<float>(corner.y)}, pixel, age};
}
