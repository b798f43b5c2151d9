/*
 * Gathers triangles into calls that share a texture and a clip, and finds what differs from the
 * frame before. Begin starts a frame, SetClip and the Add methods fill it, then Changed gives the
 * area to redraw and Show draws the calls that touch it. A call stores only where it starts; EndOf
 * takes its end from the start of the next one, so calls, vertices and indices must grow together
 * and in order.
 */
#include "engine/batch.h"

#include <algorithm>
#include <cmath>
#include <cstring>
#include <utility>

namespace {

// Comparing bytes needs types without padding, whose content would be arbitrary. Empty vectors are
// settled first, as their data() may be null.
template <class T>
bool HaveSameBytes(const std::vector<T>& a, const std::vector<T>& b) {
  return a.size() == b.size() && (a.empty() || std::memcmp(a.data(), b.data(), a.size() * sizeof(T)) == 0);
}

}  // namespace

SDL_Color Premultiplied(Colour colour, float alpha, bool isAdditive) {
  const float share = alpha * static_cast<float>(colour.a) / 255;
  // Adding 0.5 rounds to the nearest: 101 at a share of 0.5 is 50.5 and becomes 51.
  const auto times = [&](int value) { return static_cast<uint8_t>(static_cast<float>(value) * share + 0.5f); };
  return {times(colour.r), times(colour.g), times(colour.b), isAdditive ? uint8_t{0} : times(255)};
}

void Batch::Begin() {
  // Swapping keeps the finished frame for Changed and reuses the memory of the older one.
  std::swap(frame, last);
  frame.calls.clear();
  frame.vertices.clear();
  frame.indices.clear();
}

// Must run before the vertices are added, since it takes their number from the current size. With
// 8 vertices already in the call it returns 8; if the texture or clip has changed, a new call
// starts at 0.
int Batch::Next(Texture* texture) {
  const int vertex = static_cast<int>(frame.vertices.size());
  if (frame.calls.empty() || frame.calls.back().texture != texture ||
      !SDL_RectEquals(&frame.calls.back().clip, &clip)) {
    frame.calls.push_back({texture, clip, vertex, static_cast<int>(frame.indices.size())});
  }
  return vertex - frame.calls.back().firstVertex;
}

void Batch::AddQuad(Texture* texture, const std::array<Vec2, 4>& places, const Rect& part, SDL_Color colour) {
  const int first = Next(texture);
  const float right = part.x + part.w, bottom = part.y + part.h;
  frame.vertices.insert(frame.vertices.end(), {{{places[0].x, places[0].y}, colour, {part.x, part.y}},
                                               {{places[1].x, places[1].y}, colour, {right, part.y}},
                                               {{places[2].x, places[2].y}, colour, {right, bottom}},
                                               {{places[3].x, places[3].y}, colour, {part.x, bottom}}});
  frame.indices.insert(frame.indices.end(), {first, first + 1, first + 2, first, first + 2, first + 3});
}

void Batch::AddPolygon(Texture* texture, const std::vector<SDL_Vertex>& corners) {
  const int first = Next(texture);
  frame.vertices.insert(frame.vertices.end(), corners.begin(), corners.end());
  // A fan round the first corner, right for convex outlines only: five corners give 0 1 2, 0 2 3
  // and 0 3 4.
  for (int i = 2; i < static_cast<int>(corners.size()); ++i) {
    frame.indices.insert(frame.indices.end(), {first, first + i - 1, first + i});
  }
}

SDL_Rect Batch::Changed(const SDL_Rect& whole) const {
  // With equal calls, indices and vertex count, the same number means the same corner in both
  // frames. ChangedIn relies on this when it reads `last`.
  if (!HaveSameBytes(frame.calls, last.calls) || !HaveSameBytes(frame.indices, last.indices) ||
      frame.vertices.size() != last.vertices.size()) {
    return whole;
  }
  SDL_Rect changed{};
  for (size_t call = 0; call < frame.calls.size(); ++call) {
    SDL_Rect part = ChangedIn(call);
    if (!SDL_IntersectRect(&part, &frame.calls[call].clip, &part) || !SDL_IntersectRect(&part, &whole, &part)) continue;
    if (SDL_RectEmpty(&changed)) changed = part;
    SDL_UnionRect(&changed, &part, &changed);
  }
  return changed;
}

SDL_Rect Batch::ChangedIn(size_t call) const {
  Vec2 low{1e6f, 1e6f}, high{-1e6f, -1e6f};
  const auto include = [&](SDL_FPoint p) {
    low = {std::min(low.x, p.x), std::min(low.y, p.y)};
    high = {std::max(high.x, p.x), std::max(high.y, p.y)};
  };
  const auto isChanged = [&](size_t v) {
    return std::memcmp(&frame.vertices[v], &last.vertices[v], sizeof(SDL_Vertex)) != 0;
  };
  const auto first = static_cast<size_t>(frame.calls[call].firstVertex);
  for (size_t i = static_cast<size_t>(frame.calls[call].firstIndex); i < EndOf(call).index; i += 3) {
    std::array<size_t, 3> corners{};
    for (size_t c = 0; c < 3; ++c) corners[c] = first + static_cast<size_t>(frame.indices[i + c]);
    if (std::none_of(corners.begin(), corners.end(), isChanged)) continue;
    // Old and new places both count, so that the spot a shape has left is redrawn too.
    for (const size_t v : corners) include(frame.vertices[v].position), include(last.vertices[v].position);
  }
  // The bounds start out crossed and stay so when no triangle has changed.
  if (low.x > high.x) return {};
  // Rounded outwards with one pixel to spare: from 10.4 to 20.2 gives left 9 and width 13.
  const int left = static_cast<int>(std::floor(low.x)) - 1, top = static_cast<int>(std::floor(low.y)) - 1;
  return {left, top, static_cast<int>(std::ceil(high.x)) + 1 - left, static_cast<int>(std::ceil(high.y)) + 1 - top};
}

Batch::End Batch::EndOf(size_t call) const {
  if (call + 1 == frame.calls.size()) return {frame.vertices.size(), frame.indices.size()};
  const Call& next = frame.calls[call + 1];
  return {static_cast<size_t>(next.firstVertex), static_cast<size_t>(next.firstIndex)};
}

void Batch::Show(Graphics& graphics, const SDL_Rect& part) const {
  for (size_t i = 0; i < frame.calls.size(); ++i) {
    const Call& call = frame.calls[i];
    SDL_Rect seen{};
    if (!SDL_IntersectRect(&call.clip, &part, &seen)) continue;
    const End end = EndOf(i);
    const auto first = static_cast<size_t>(call.firstVertex), firstIndex = static_cast<size_t>(call.firstIndex);
    graphics.Draw(*call.texture, seen, {frame.vertices.data() + first, end.vertex - first},
                  {frame.indices.data() + firstIndex, end.index - firstIndex});
  }
}
