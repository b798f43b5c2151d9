#pragma once

#include <SDL.h>

#include <filesystem>
#include <memory>
#include <string>

#include "engine/draw/canvas_painter.h"
#include "engine/draw/draw_list.h"

// What the game is seen on: a window, or none when pictures only go to files.
class Screen {
 public:
  Screen(std::string title, bool isVisible);
  ~Screen();

  // Takes a while; pictures are loaded meanwhile. Throws std::runtime_error when there is nothing to show a window on.
  void Open();

  bool IsSeen() const;  // Not while it is minimised.
  // Draws what has changed since the last frame; false when nothing has.
  bool DrawFrame();
  // The window has lost what it showed.
  void Refresh() { isStale = true; }
  void Save(const std::filesystem::path& file, Vec2 pixels);

  // In seconds. Shorter ones would only be waited for.
  double ShortestFrame(int mostFramesASecond) const;

  void ToggleFullScreen();
  void SetWidth(int pixels);  // Less where the monitor has no room for it. 0: the whole monitor.
  // The place of the canvas at this share of the window's width and height.
  Vec2 ToCanvas(Vec2 share) const;

 private:
  void OpenWindow();
  // As large as fits, in the middle.
  static SDL_Rect CanvasIn(SDL_Point size);
  SDL_Point WindowSize() const;
  bool IsFullScreen() const;
  SDL_Rect Room() const;  // Where the window's inside can lie on its monitor, beside panels.
  // Draws what is seen now; returns the parts that have changed.
  std::vector<SDL_Rect> Draw(SDL_Point size);

  std::string title;
  bool isVisible;
  std::unique_ptr<SDL_Window, void (*)(SDL_Window*)> window{nullptr, SDL_DestroyWindow};
  std::unique_ptr<Graphics> graphics;
  SDL_Point size{};
  CanvasPainter painter;
  DrawList list;
  bool isStale = true;
  bool wasMaximised = false;  // Before it was full screen.
};
