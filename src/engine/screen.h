#pragma once

#include <SDL.h>

#include <filesystem>
#include <memory>
#include <string>

#include "engine/canvas_painter.h"
#include "engine/draw_list.h"

// What the game is seen on: a window, or none when pictures only go to files.
class Screen {
 public:
  Screen(std::string title, bool isVisible);
  ~Screen();

  // Takes a while; pictures are loaded meanwhile. Throws std::runtime_error when there is nothing to show a window on.
  void Open();

  // Draws what has changed since the last frame; false when nothing has.
  bool DrawFrame();
  // The window has lost what it showed.
  void Refresh() { isStale = true; }
  void Save(const std::filesystem::path& file, Vec2 pixels);

  // In seconds. Shorter ones would only be waited for.
  double ShortestFrame() const;

  void ToggleFullScreen();
  void SetWidth(int pixels);  // The canvas then fills the window. 0: the whole monitor.
  // The place of the canvas at this share of the window's width and height.
  Vec2 ToCanvas(Vec2 share) const;

 private:
  struct Closer {
    void operator()(SDL_Window* window) const { SDL_DestroyWindow(window); }
    void operator()(SDL_Renderer* renderer) const { SDL_DestroyRenderer(renderer); }
    void operator()(SDL_Texture* texture) const { SDL_DestroyTexture(texture); }
  };

  // As large as fits, in the middle.
  static SDL_Rect CanvasIn(int width, int height);
  SDL_Rect WholeWindow() const;
  void Show(const SDL_Rect& part);

  std::string title;
  bool isVisible;
  std::unique_ptr<SDL_Window, Closer> window;
  std::unique_ptr<SDL_Renderer, Closer> renderer;
  std::unique_ptr<SDL_Texture, Closer> shown;  // The last frame: only what changes is drawn anew.
  SDL_Rect shownArea{};
  CanvasPainter painter;
  DrawList list;
  bool isStale = true;
};
