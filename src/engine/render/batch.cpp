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

SDL_Rect BoxOf(std::span<const SDL_Vertex> corners, const SDL_Rect& clip) {
  SDL_FPoint low = corners[0].position, high = low;
  for (const SDL_Vertex& corner : corners) {
    low = {std::min(low.x, corner.position.x), std::min(low.y, corner.position.y)};
    high = {std::max(high.x, corner.position.x), std::max(high.y, corner.position.y)};
  }
  const int left = std::max(clip.x, static_cast<int>(std::floor(low.x)));
  const int top = std::max(clip.y, static_cast<int>(std::floor(low.y)));
  const int right = std::min(clip.x + clip.w, static_cast<int>(std::ceil(high.x)));
  const int bottom = std::min(clip.y + clip.h, static_cast<int>(std::ceil(high.y)));
  return {left, top, right - left, bottom - top};
}

}  // namespace

SDL_Color Premultiplied(Colour colour, float alpha, bool isAdditive) {
  const float share = alpha * static_cast<float>(colour.a) / 255;
  const auto times = [&](int value) { return static_cast<uint8_t>(static_cast<float>(value) * share + 0.5f); };
  return {times(colour.r), times(colour.g), times(colour.b), isAdditive ? uint8_t{0} : times(255)};
}

void Batch::Begin() {
  calls.clear();
  vertices.clear();
  indices.clear();
  dirtyRegions.Begin();
}

int Batch::AddCorners(Texture* texture, std::span<const SDL_Vertex> corners) {
  if (calls.empty() || calls.back().texture != texture || !SDL_RectEquals(&calls.back().clip, &clip)) {
    calls.push_back({texture, clip, vertices.size(), indices.size()});
  }
  const size_t first = vertices.size() - calls.back().firstVertex;
  vertices.insert(vertices.end(), corners.begin(), corners.end());
  dirtyRegions.Add(LookOf(*texture, corners), BoxOf(corners, clip));
  return static_cast<int>(first);
}

void Batch::AddQuad(Texture* texture, const std::array<Vec2, 4>& places, const Rect& part, SDL_Color colour) {
  const float right = part.x + part.w, bottom = part.y + part.h;
  const SDL_Vertex corners[] = {{{places[0].x, places[0].y}, colour, {part.x, part.y}},
                                {{places[1].x, places[1].y}, colour, {right, part.y}},
                                {{places[2].x, places[2].y}, colour, {right, bottom}},
                                {{places[3].x, places[3].y}, colour, {part.x, bottom}}};
  const int first = AddCorners(texture, corners);
  indices.insert(indices.end(), {first, first + 1, first + 2, first, first + 2, first + 3});
}

void Batch::AddPolygon(Texture* texture, const std::vector<SDL_Vertex>& corners) {
  const int first = AddCorners(texture, corners);
  for (int i = 2; i < static_cast<int>(corners.size()); ++i) {
    indices.insert(indices.end(), {first, first + i - 1, first + i});
  }
}

void Batch::Show(Graphics& graphics, const SDL_Rect& part) const {
  for (size_t i = 0; i < calls.size(); ++i) {
    const Call& call = calls[i];
    SDL_Rect seen{};
    if (!SDL_IntersectRect(&call.clip, &part, &seen)) continue;
    const bool isLast = i + 1 == calls.size();
    const size_t endVertex = isLast ? vertices.size() : calls[i + 1].firstVertex;
    const size_t endIndex = isLast ? indices.size() : calls[i + 1].firstIndex;
    graphics.Draw(*call.texture, seen, std::span(vertices).subspan(call.firstVertex, endVertex - call.firstVertex),
                  std::span(indices).subspan(call.firstIndex, endIndex - call.firstIndex));
  }
}
