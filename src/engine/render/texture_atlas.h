#pragma once

#include <memory>
#include <vector>

#include "engine/base/geometry.h"
#include "engine/render/graphics.h"

// Puts many small bitmaps onto few large textures, so that a frame needs few calls to draw them. Nothing is ever moved
// or taken away alone: when the room runs short, textures that have not been seen for a while are given up.
class TextureAtlas {
 public:
  void Open(Graphics& g) { graphics = &g; }
  void Close() { pages.clear(); }  // Before the graphics go.

  struct Place {
    Texture* texture = nullptr;
    Vec2 corner;  // In shares of the texture's size, as is `pixel`.
    Vec2 pixel;
    int number = 0;  // Of the texture.
  };
  // The bitmap has clear edges.
  Place Add(int width, int height, const void* pixels, int pitch);
  bool Has(const Place& place) const;
  // Changes when some places have become worthless.
  int Age() const { return age; }

  // In every frame, for each texture that is drawn.
  void See(Texture* texture);
  void Frame();

 private:
  struct Page {
    std::unique_ptr<Texture> texture;
    SDL_Point size;
    std::vector<int> skyline;  // How far each of its columns is filled, from the top.
    int lastSeen;
  };

  void AddPage(SDL_Point size);
  static bool FindRoom(Page& page, int width, int height, SDL_Point& place);

  Graphics* graphics = nullptr;
  std::vector<Page> pages;
  size_t bytes = 0;
  int age = 1;
  int frame = 0;
};
