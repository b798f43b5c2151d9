#pragma once

#include <cstdint>
#include <functional>
#include <map>

#include "engine/base/event.h"
#include "engine/base/geometry.h"

union SDL_Event;

// Translates the window's events for Input: mouse, real touches and keys. `toCanvas` turns places of the window, in
// shares of its width and height, into places of the canvas.
class WindowInput {
 public:
  explicit WindowInput(std::function<Vec2(Vec2 share)> f) : toCanvas(std::move(f)) {}

  void Take(const SDL_Event& event);

  static inline Event<bool> FocusChanged;  // Whether the window has the keyboard now.

 private:
  void TakeButton(const SDL_Event& event);
  void TakeTouch(const SDL_Event& event);
  int FingerOf(const SDL_Event& event);

  std::function<Vec2(Vec2)> toCanvas;
  std::map<int64_t, int> touches;
};
