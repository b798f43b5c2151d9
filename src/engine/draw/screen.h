#pragma once

#include <SDL.h>

#include <filesystem>
#include <memory>
#include <string>

#include "engine/draw/canvas_painter.h"
#include "engine/draw/draw_list.h"
#include "engine/window/desktop_window.h"

// What the game is seen on: a window, or none when pictures only go to files.
class Screen {
 public:
  Screen(std::string title, bool isVisible);

  // Takes a while; pictures are loaded meanwhile. Throws std::runtime_error when there is nothing to show a window on.
  void Open();

  // Draws what has changed since the last frame. Returns the seconds that the desktop let it wait: up to one where the
  // window lies hidden.
  double DrawFrame();
  // The window has lost what it showed.
  void Refresh() { isStale = true; }
  // The graphics card may have lost all that it kept.
  void Reload();
  void Save(const std::filesystem::path& file, Vec2 pixels);

  // In seconds. Shorter ones would only be waited for.
  double ShortestFrame(int mostFramesASecond) const;

  // The place of the canvas at this share of the window's width and height.
  Vec2 ToCanvas(Vec2 share) const;

  std::unique_ptr<DesktopWindow> window;  // None before Open, and for pictures.

 private:
  SDL_Point WindowSize() const;
  // Draws what is seen now; returns the parts that have changed.
  std::vector<SDL_Rect> Draw(SDL_Point size);

  std::string title;
  bool isVisible;
  std::unique_ptr<Graphics> graphics;
  SDL_Point size{};
  CanvasPainter painter;
  DrawList list;
  bool isStale = true;
};
