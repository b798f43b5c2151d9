#pragma once

#include <SDL.h>

#include <array>
#include <vector>

#include "engine/colour.h"
#include "engine/geometry.h"

// The vertex colour for our blend mode.
SDL_Color Premultiplied(Colour colour, float alpha, bool isAdditive = false);

// Collects what is drawn and hands it over in one call for as long as the texture stays the same.
class Batch {
 public:
  explicit Batch(SDL_Renderer& r) : renderer(r) {}

  // `places` clockwise from the upper left corner; `part` of the texture, as shares of its size.
  void AddQuad(SDL_Texture* texture, const std::array<Vec2, 4>& places, const Rect& part, SDL_Color colour);
  void AddPolygon(SDL_Texture* texture, const std::vector<SDL_Vertex>& corners);
  void Flush();

 private:
  void Use(SDL_Texture* texture);

  SDL_Renderer& renderer;
  SDL_Texture* current = nullptr;
  std::vector<SDL_Vertex> vertices;
  std::vector<int> indices;
};
