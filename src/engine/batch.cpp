#include "engine/batch.h"

#include <cstring>
#include <utility>

namespace {

bool AreEqual(const SDL_Rect& a, const SDL_Rect& b) { return a.x == b.x && a.y == b.y && a.w == b.w && a.h == b.h; }

template <class T>
bool HaveSameBytes(const std::vector<T>& a, const std::vector<T>& b) {
  return a.size() == b.size() && (a.empty() || std::memcmp(a.data(), b.data(), a.size() * sizeof(T)) == 0);
}

}  // namespace

SDL_Color Premultiplied(Colour colour, float alpha, bool isAdditive) {
  const float share = alpha * static_cast<float>(colour.a) / 255;
  const auto times = [&](int value) { return static_cast<uint8_t>(static_cast<float>(value) * share + 0.5f); };
  return {times(colour.r), times(colour.g), times(colour.b), isAdditive ? uint8_t{0} : times(255)};
}

void Batch::Begin() {
  std::swap(frame, last);
  frame.calls.clear();
  frame.vertices.clear();
  frame.indices.clear();
}

int Batch::Next(SDL_Texture* texture) {
  const int vertex = static_cast<int>(frame.vertices.size());
  if (frame.calls.empty() || frame.calls.back().texture != texture || !AreEqual(frame.calls.back().clip, clip)) {
    frame.calls.push_back({texture, clip, vertex, static_cast<int>(frame.indices.size())});
  }
  return vertex - frame.calls.back().firstVertex;
}

void Batch::AddQuad(SDL_Texture* texture, const std::array<Vec2, 4>& places, const Rect& part, SDL_Color colour) {
  const int first = Next(texture);
  const float right = part.x + part.w, bottom = part.y + part.h;
  frame.vertices.insert(frame.vertices.end(), {{{places[0].x, places[0].y}, colour, {part.x, part.y}},
                                               {{places[1].x, places[1].y}, colour, {right, part.y}},
                                               {{places[2].x, places[2].y}, colour, {right, bottom}},
                                               {{places[3].x, places[3].y}, colour, {part.x, bottom}}});
  frame.indices.insert(frame.indices.end(), {first, first + 1, first + 2, first, first + 2, first + 3});
}

void Batch::AddPolygon(SDL_Texture* texture, const std::vector<SDL_Vertex>& corners) {
  const int first = Next(texture);
  frame.vertices.insert(frame.vertices.end(), corners.begin(), corners.end());
  for (int i = 2; i < static_cast<int>(corners.size()); ++i) {
    frame.indices.insert(frame.indices.end(), {first, first + i - 1, first + i});
  }
}

bool Batch::IsUnchanged() const {
  return HaveSameBytes(frame.calls, last.calls) && HaveSameBytes(frame.vertices, last.vertices) &&
         HaveSameBytes(frame.indices, last.indices);
}

void Batch::Show(SDL_Renderer& renderer) const {
  for (size_t i = 0; i < frame.calls.size(); ++i) {
    const Call& call = frame.calls[i];
    const bool isLast = i + 1 == frame.calls.size();
    const int endVertex = isLast ? static_cast<int>(frame.vertices.size()) : frame.calls[i + 1].firstVertex;
    const int endIndex = isLast ? static_cast<int>(frame.indices.size()) : frame.calls[i + 1].firstIndex;
    SDL_RenderSetClipRect(&renderer, &call.clip);
    SDL_RenderGeometry(&renderer, call.texture, frame.vertices.data() + call.firstVertex, endVertex - call.firstVertex,
                       frame.indices.data() + call.firstIndex, endIndex - call.firstIndex);
  }
  SDL_RenderSetClipRect(&renderer, nullptr);
}
