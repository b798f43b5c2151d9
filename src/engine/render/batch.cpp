#include "engine/render/batch.h"

#include <algorithm>
#include <cmath>
#include <functional>
#include <string_view>

namespace {

uint64_t LookOf(const Texture& texture, std::span<const SDL_Vertex> corners) {
  const std::string_view bytes(reinterpret_cast<const char*>(corners.data()), corners.size_bytes());
  return std::hash<std::string_view>()(bytes) ^ static_cast<uint64_t>(texture.number);
}

SDL_Rect BoxOf(std::span<const SDL_Vertex> corners) {
  SDL_FPoint low = corners[0].position, high = low;
  for (const SDL_Vertex& corner : corners) {
    low = {std::min(low.x, corner.position.x), std::min(low.y, corner.position.y)};
    high = {std::max(high.x, corner.position.x), std::max(high.y, corner.position.y)};
  }
  const int left = static_cast<int>(std::floor(low.x)), top = static_cast<int>(std::floor(low.y));
  return {left, top, static_cast<int>(std::ceil(high.x)) - left, static_cast<int>(std::ceil(high.y)) - top};
}

}  // namespace

SDL_Color Premultiplied(Colour colour, float alpha, bool isAdditive) {
  const float share = alpha * static_cast<float>(colour.a) / 255;
  const auto times = [&](int value) { return static_cast<uint8_t>(static_cast<float>(value) * share + 0.5f); };
  return {times(colour.r), times(colour.g), times(colour.b), isAdditive ? uint8_t{0} : times(255)};
}

void Batch::Begin() {
  polygons.clear();
  corners.clear();
  dirtyRegions.Begin();
}

void Batch::AddQuad(Texture* texture, const std::array<Vec2, 4>& places, const Rect& part, SDL_Color colour) {
  const float right = part.x + part.w, bottom = part.y + part.h;
  const SDL_Vertex quad[] = {{{places[0].x, places[0].y}, colour, {part.x, part.y}},
                             {{places[1].x, places[1].y}, colour, {right, part.y}},
                             {{places[2].x, places[2].y}, colour, {right, bottom}},
                             {{places[3].x, places[3].y}, colour, {part.x, bottom}}};
  AddPolygon(texture, quad);
}

void Batch::AddPolygon(Texture* texture, std::span<const SDL_Vertex> newCorners) {
  const SDL_Rect box = Intersection(BoxOf(newCorners), clip);
  if (SDL_RectEmpty(&box)) return;
  polygons.push_back({texture, clip, box, corners.size(), newCorners.size()});
  corners.insert(corners.end(), newCorners.begin(), newCorners.end());
  dirtyRegions.Add(LookOf(*texture, newCorners), box);
}
