#include "engine/batch.h"

SDL_Color Premultiplied(Colour colour, float alpha, bool isAdditive) {
  const float share = alpha * colour.a / 255;
  const auto times = [&](int value) { return static_cast<uint8_t>(static_cast<float>(value) * share + 0.5f); };
  return {times(colour.r), times(colour.g), times(colour.b), isAdditive ? uint8_t{0} : times(255)};
}

void Batch::Use(SDL_Texture* texture) {
  if (texture == current) return;
  Flush();
  current = texture;
}

void Batch::AddQuad(SDL_Texture* texture, const std::array<Vec2, 4>& places, const Rect& part, SDL_Color colour) {
  Use(texture);
  const int first = static_cast<int>(vertices.size());
  const float right = part.x + part.w, bottom = part.y + part.h;
  vertices.insert(vertices.end(), {{{places[0].x, places[0].y}, colour, {part.x, part.y}},
                                   {{places[1].x, places[1].y}, colour, {right, part.y}},
                                   {{places[2].x, places[2].y}, colour, {right, bottom}},
                                   {{places[3].x, places[3].y}, colour, {part.x, bottom}}});
  indices.insert(indices.end(), {first, first + 1, first + 2, first, first + 2, first + 3});
}

void Batch::AddPolygon(SDL_Texture* texture, const std::vector<SDL_Vertex>& corners) {
  Use(texture);
  const int first = static_cast<int>(vertices.size());
  vertices.insert(vertices.end(), corners.begin(), corners.end());
  for (int i = 2; i < static_cast<int>(corners.size()); ++i) {
    indices.insert(indices.end(), {first, first + i - 1, first + i});
  }
}

void Batch::Flush() {
  if (!indices.empty()) {
    SDL_RenderGeometry(&renderer, current, vertices.data(), static_cast<int>(vertices.size()), indices.data(),
                       static_cast<int>(indices.size()));
  }
  vertices.clear();
  indices.clear();
}
