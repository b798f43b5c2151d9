#include "engine/render/texture_atlas.h"

#include <algorithm>

namespace {

constexpr int PageSide = 1024;  // What is larger has a texture of its own.
constexpr int ColumnWidth = 4;
constexpr size_t RoomBytes = 32 << 20;

// How long a texture stays after it was last seen: the fuller the memory, the shorter.
int KeptFrames(size_t bytes) { return bytes > 80 << 20 ? 10 : bytes > 64 << 20 ? 90 : 600; }

size_t ByteCount(SDL_Point size) { return static_cast<size_t>(size.x) * static_cast<size_t>(size.y) * 4; }

}  // namespace

bool TextureAtlas::Has(const Place& place) const {
  return std::any_of(pages.begin(), pages.end(),
                     [&](const Page& page) { return page.texture->number == place.number; });
}

void TextureAtlas::See(Texture* texture) {
  for (Page& page : pages) {
    if (page.texture.get() == texture) page.lastSeen = frame;
  }
}

void TextureAtlas::Frame() {
  ++frame;
  if (bytes <= RoomBytes) return;
  const auto isForgotten = [&](const Page& page) { return frame - page.lastSeen > KeptFrames(bytes); };
  const auto forgotten = std::find_if(pages.begin(), pages.end(), isForgotten);
  if (forgotten == pages.end()) return;
  bytes -= ByteCount(forgotten->size);
  pages.erase(forgotten);
  ++age;
}

void TextureAtlas::AddPage(SDL_Point size) {
  const int columns = (size.x + ColumnWidth - 1) / ColumnWidth;
  pages.push_back({graphics->MakeTexture(size), size, std::vector<int>(static_cast<size_t>(columns), 0), frame});
  bytes += ByteCount(size);
}

// Where it reaches least far down.
bool TextureAtlas::FindRoom(Page& page, int width, int height, SDL_Point& place) {
  const auto span = (width + ColumnWidth - 1) / ColumnWidth;
  auto best = page.skyline.end();
  int top = page.size.y - height + 1;
  for (auto column = page.skyline.begin(); page.skyline.end() - column >= span; ++column) {
    const int filled = *std::max_element(column, column + span);
    if (filled >= top) continue;
    best = column;
    top = filled;
  }
  if (best == page.skyline.end()) return false;
  std::fill_n(best, span, top + height);
  place = {static_cast<int>(best - page.skyline.begin()) * ColumnWidth, top};
  return true;
}

TextureAtlas::Place TextureAtlas::Add(int width, int height, const void* pixels, int pitch) {
  SDL_Point corner{0, 0};
  const bool isShared = width <= PageSide && height <= PageSide;
  const auto hasRoom = [&](Page& page) { return FindRoom(page, width, height, corner); };
  auto page = isShared ? std::find_if(pages.begin(), pages.end(), hasRoom) : pages.end();
  if (page == pages.end()) {
    AddPage(isShared ? SDL_Point{PageSide, PageSide} : SDL_Point{width, height});
    page = pages.end() - 1;
    hasRoom(*page);
  }
  const SDL_Rect area{corner.x, corner.y, width, height};
  page->texture->Write(area, pixels, pitch);
  const Vec2 pixel{1 / static_cast<float>(page->size.x), 1 / static_cast<float>(page->size.y)};
  return {page->texture.get(), pixel * Vec2{static_cast<float>(corner.x), static_cast<float>(corner.y)}, pixel,
          page->texture->number};
}
