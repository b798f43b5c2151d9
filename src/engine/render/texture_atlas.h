#pragma once

#include <memory>
#include <unordered_map>
#include <vector>

#include "engine/base/geometry.h"
#include "engine/render/graphics.h"

// Keeps bitmaps on textures. Small ones share theirs, so that a frame needs few calls to draw them. When the room runs
// short, the textures that have not been seen for the longest time are given up.
class TextureAtlas {
 public:
  void Open(Graphics& g) { graphics = &g; }
  void Clear();  // Between two frames.

  struct Place {
    Texture* texture = nullptr;
    Vec2 corner;  // In shares of the texture's size, as is `pixel`.
    Vec2 pixel;
    int number = 0;  // Of the texture.
  };
  bool Takes(int width, int height) const { return std::max(width, height) <= graphics->largestSide; }
  // The bitmap has clear edges.
  Place Add(int width, int height, const void* pixels, int pitch);
  bool Has(const Place& place) const { return pages.contains(place.number); }
  // Changes when some places have become worthless.
  int Age() const { return age; }

  // In every frame, for each texture that is drawn.
  void See(const Texture& texture) { pages.at(texture.number).lastSeen = frame; }
  // Between two frames. What has just been seen stays, even if it needs more than the room.
  void Frame(size_t roomBytes);

 private:
  struct Page {
    std::unique_ptr<Texture> texture;
    SDL_Point size;
    int lastSeen;
  };

  Page& AddPage(SDL_Point size);
  Page& Share(SDL_Rect& area);
  bool FindRoom(SDL_Rect& area);

  Graphics* graphics = nullptr;
  std::unordered_map<int, Page> pages;  // By the numbers of their textures.
  // Only the newest shared page is filled: what is added to an old one would keep all else on it in memory.
  int filledPage = 0;
  std::vector<int> skyline;  // How far each of its columns is filled, from the top.
  size_t bytes = 0;
  int age = 1;
  int frame = 0;
};
