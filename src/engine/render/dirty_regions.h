#pragma once

#include <SDL.h>

#include <cstdint>
#include <vector>

// Finds where a frame looks different from the one before, so that only this is drawn anew.
class DirtyRegions {
 public:
  void Begin();
  // Shapes in the order in which they are drawn. Those with the same look and box are the same.
  void Add(uint64_t look, const SDL_Rect& box) { shapes.push_back({look, box}); }

  // None when nothing differs. Each part costs a pass over the frame: there are at most so many.
  std::vector<SDL_Rect> Find(size_t mostParts) const;

 private:
  struct Shape {
    uint64_t look;
    SDL_Rect box;
  };
  struct Position {
    size_t now, before;
  };
  static bool AreSame(const Shape& a, const Shape& b);
  // Where both frames go on alike.
  Position NextCommon(Position start) const;

  std::vector<Shape> shapes, last;
};
