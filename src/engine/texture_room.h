#pragma once

#include <SDL.h>

#include <memory>
#include <vector>

#include "engine/geometry.h"

// The blend mode of everything that is drawn: colours are multiplied by their alpha beforehand. A vertex without alpha
// then adds its colour to what is there.
SDL_BlendMode PremultipliedBlend();

// Puts many small bitmaps onto few large textures, so that a frame needs few calls to draw them. Nothing is ever moved
// or taken away alone: when the room runs short between two frames, all of it is given up and filled anew by what is
// still seen.
class TextureRoom {
 public:
  explicit TextureRoom(SDL_Renderer& r) : renderer(r) {}

  struct Place {
    SDL_Texture* texture = nullptr;
    Vec2 corner;  // In shares of the texture's size, as is `pixel`.
    Vec2 pixel;
    int age = 0;
  };
  // `pixels`: premultiplied RGBA, with clear edges.
  Place Add(int width, int height, const void* pixels, int pitch);
  bool Has(const Place& place) const { return place.age == age; }
  // Changes when all places have become worthless.
  int Age() const { return age; }

  void Frame();

 private:
  struct Page {
    std::unique_ptr<SDL_Texture, void (*)(SDL_Texture*)> texture;
    SDL_Point size;
    std::vector<int> skyline;  // How far each of its columns is filled, from the top.
  };

  void AddPage(SDL_Point size);
  static bool FindRoom(Page& page, int width, int height, SDL_Point& place);

  SDL_Renderer& renderer;
  std::vector<Page> pages;
  size_t bytes = 0;
  int age = 1;
  int framesSinceEmptied = 0;
};
