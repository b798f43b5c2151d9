#pragma once

#include <SDL.h>

#include <functional>
#include <memory>
#include <string>
#include <vector>

// The canvas in an area of this size: as large as fits, in the middle.
SDL_Rect CanvasIn(SDL_Point size);

// The game's window on the desktop, and how it lies there.
class DesktopWindow {
 public:
  // Hidden at first: for a card, SDL may put another window in its place. With `isFine`, it has all pixels of a screen
  // whose pixels are finer than the desktop's units. Throws std::runtime_error when there is nothing to show it on.
  DesktopWindow(const std::string& title, bool isFine);
  ~DesktopWindow();
  void Show();

  SDL_Window& Handle() { return *window; }
  SDL_Point Pixels() const;
  bool IsSeen() const;  // Not while it is minimised.
  bool IsInUse() const;
  int FramesPerSecond() const;  // Of its monitor.

  // X11 takes its programs along when it ends. This is called first. Wayland sends SDL_QUIT.
  std::function<void()> x11Ended{};

  void ToggleFullScreen();
  // Less where the monitor has no room for it. 0: the whole monitor.
  void SetWidth(int units);
  int Width() const { return IsFullScreen() ? 0 : width; }  // As it was last set.
  std::vector<int> Widths() const;                          // That fit on its monitor.

 private:
  bool IsFullScreen() const;
  SDL_Rect Room() const;  // Where the window's inside can lie on its monitor, beside panels.

  std::unique_ptr<SDL_Window, void (*)(SDL_Window*)> window{nullptr, SDL_DestroyWindow};
  int width = 0;
  // Before it was full screen.
  SDL_Rect oldPlace{};  // From its frame's corner.
  bool wasMaximised = false;
};
