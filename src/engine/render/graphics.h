#pragma once

#include <SDL.h>

#include <algorithm>
#include <functional>
#include <limits>
#include <memory>
#include <span>

#include "engine/base/colour.h"

struct SurfaceCloser {
  void operator()(SDL_Surface* surface) const { SDL_FreeSurface(surface); }
};
using Surface = std::unique_ptr<SDL_Surface, SurfaceCloser>;

// Empty where they don't meet. SDL's own costs a call, and a frame asks thousands of times.
inline SDL_Rect Intersection(const SDL_Rect& a, const SDL_Rect& b) {
  const int left = std::max(a.x, b.x), top = std::max(a.y, b.y);
  return {left, top, std::min(a.x + a.w, b.x + b.w) - left, std::min(a.y + a.h, b.y + b.h) - top};
}

// A bitmap that frames are drawn from.
class Texture {
 public:
  virtual ~Texture() = default;
  virtual void Write(const SDL_Rect& area, const void* pixels, int pitch) = 0;

  const int number = ++count;  // No other ever has the same, not even in the same place.

 private:
  static inline int count = 0;
};

// A convex piece of a frame, in the colour of its first corner. A colour without alpha is added to what is there.
struct Polygon {
  Texture* texture;
  SDL_Rect clip;
  SDL_Rect box;  // Round what the clip leaves of it.
  size_t firstCorner, cornerCount;
};

// What frames are drawn with: a graphics card or, where there is none, the processor.
class Graphics {
 public:
  // Of all bitmaps, as most windows have it. Colours are multiplied by their alpha.
  static constexpr SDL_PixelFormatEnum Format = SDL_PIXELFORMAT_BGRA32;

  virtual ~Graphics() = default;
  virtual std::unique_ptr<Texture> MakeTexture(SDL_Point size) = 0;
  int largestSide = std::numeric_limits<int>::max();  // Of a texture. Small cards take 2048 pixels.

  // The frame. What has been drawn stays in it until its size is set anew.
  virtual void SetSize(SDL_Point size) = 0;
  virtual void Fill(const SDL_Rect& area, Colour colour) = 0;
  // What lies in this part of the frame, one over the other.
  virtual void Draw(const SDL_Rect& part, std::span<const Polygon> polygons, std::span<const SDL_Vertex> corners) = 0;
  virtual Surface Read() = 0;

  // Has all parts drawn, perhaps in pieces on several processors at once.
  using DrawPiece = std::function<void(const SDL_Rect& piece)>;
  virtual void Cover(std::span<const SDL_Rect> parts, const DrawPiece& draw) = 0;
  // So many parts of a frame are worth drawing apart, without what lies between them.
  virtual size_t MostParts() const = 0;
  // Puts the frame into the window. Only these parts differ from what is seen there.
  virtual void Show(std::span<const SDL_Rect> changed) = 0;
  virtual bool WaitsForMonitor() const = 0;
};
