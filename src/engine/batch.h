#pragma once

#include <array>
#include <vector>

#include "engine/geometry.h"
#include "engine/graphics.h"

// As bitmaps have it. What is additive has no alpha left.
SDL_Color Premultiplied(Colour colour, float alpha, bool isAdditive = false);

// Collects all that is drawn in a frame, then hands it over: in one call for as long as the texture and the clip stay
// the same.
class Batch {
 public:
  void Begin();
  void SetClip(const SDL_Rect& area) { clip = area; }
  // `places` clockwise from the upper left corner; `part` of the texture, as shares of its size.
  void AddQuad(Texture* texture, const std::array<Vec2, 4>& places, const Rect& part, SDL_Color colour);
  void AddPolygon(Texture* texture, const std::vector<SDL_Vertex>& corners);

  template <class F>
  void ForEachTexture(F call) const {
    for (const Call& c : frame.calls) call(c.texture);
  }

  // The part of the whole that looks different from the last frame. Empty when nothing does.
  SDL_Rect Changed(const SDL_Rect& whole) const;
  // Draws what lies in this part.
  void Show(Graphics& graphics, const SDL_Rect& part) const;

 private:
  struct Call {
    Texture* texture;
    SDL_Rect clip;
    int firstVertex, firstIndex;
  };
  struct Frame {
    std::vector<Call> calls;
    std::vector<SDL_Vertex> vertices;
    std::vector<int> indices;  // Counted from the first vertex of their call.
  };

  struct End {
    size_t vertex, index;
  };
  End EndOf(size_t call) const;
  SDL_Rect ChangedIn(size_t call) const;

  // The number of the next vertex in its call.
  int Next(Texture* texture);

  Frame frame, last;
  SDL_Rect clip{};
};
