#include "engine/render/texture_atlas.h"

#include <algorithm>

namespace {

constexpr int PageSide = 512;
constexpr int LargestShared = PageSide / 2;
constexpr int ColumnWidth = 4;
constexpr int KeptFrames = 10;  // What blinks is not loaded again and again.

size_t ByteCount(SDL_Point size) { return static_cast<size_t>(size.x) * static_cast<size_t>(size.y) * 4; }

}  // namespace

void TextureAtlas::Frame(size_t roomBytes) {
  ++frame;
  while (bytes > roomBytes) {
    const auto oldest = std::ranges::min_element(pages, {}, [](const auto& page) { return page.second.lastSeen; });
    if (frame - oldest->second.lastSeen <= KeptFrames) return;
    bytes -= ByteCount(oldest->second.size);
    pages.erase(oldest);
    ++age;
  }
}

void TextureAtlas::Clear() {
  pages.clear();
  bytes = 0;
  ++age;
}

TextureAtlas::Page& TextureAtlas::AddPage(SDL_Point size) {
  std::unique_ptr<Texture> texture = graphics->MakeTexture(size);
  const int number = texture->number;
  bytes += ByteCount(size);
  return pages[number] = {std::move(texture), size, frame};
}

// Moves the area to where it reaches least far down.
bool TextureAtlas::FindRoom(SDL_Rect& area) {
  const auto span = (area.w + ColumnWidth - 1) / ColumnWidth;
  auto best = skyline.end();
  int top = PageSide - area.h + 1;
  for (auto column = skyline.begin(); skyline.end() - column >= span; ++column) {
    const int filled = *std::max_element(column, column + span);
    if (filled >= top) continue;
    best = column;
    top = filled;
  }
  if (best == skyline.end()) return false;
  std::fill_n(best, span, top + area.h);
  area.x = static_cast<int>(best - skyline.begin()) * ColumnWidth;
  area.y = top;
  return true;
}

TextureAtlas::Page& TextureAtlas::Share(SDL_Rect& area) {
  while (!pages.contains(filledPage) || !FindRoom(area)) {
    filledPage = AddPage({PageSide, PageSide}).texture->number;
    skyline.assign(PageSide / ColumnWidth, 0);
  }
  return pages.at(filledPage);
}

TextureAtlas::Place TextureAtlas::Add(int width, int height, const void* pixels, int pitch) {
  SDL_Rect area{0, 0, width, height};
  Page& page = std::max(width, height) <= LargestShared ? Share(area) : AddPage({width, height});
  page.texture->Write(area, pixels, pitch);
  page.lastSeen = frame;
  const Vec2 pixel{1 / static_cast<float>(page.size.x), 1 / static_cast<float>(page.size.y)};
  return {page.texture.get(), pixel * Vec2{static_cast<float>(area.x), static_cast<float>(area.y)}, pixel,
          page.texture->number};
}
