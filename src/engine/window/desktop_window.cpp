#include "engine/window/desktop_window.h"

#include <SDL_syswm.h>
#include <X11/Xlib.h>

#include <algorithm>
#include <cmath>
#include <cstdlib>
#include <stdexcept>

#include "engine/base/geometry.h"

namespace {

[[noreturn]] void Fail(const std::string& what) { throw std::runtime_error(what + ": " + SDL_GetError()); }

bool IsOn(const std::string& desktop) { return SDL_GetCurrentVideoDriver() == desktop; }

void StartVideo(const std::string& title) {
  // X11 tells whether a window is minimised, Wayland doesn't.
  SDL_SetHint(SDL_HINT_VIDEODRIVER, "x11,wayland");
  SDL_SetHint(SDL_HINT_RENDER_BATCHING, "1");
  SDL_SetHint(SDL_HINT_APP_NAME, title.c_str());
  SDL_SetHint(SDL_HINT_QUIT_ON_LAST_WINDOW_CLOSE, "0");           // So SDL_QUIT only means that the desktop has ended.
  SDL_SetHint("SDL_VIDEO_X11_XINPUT2", "0");                      // With it, SDL 3 may report one click twice.
  SDL_SetHint(SDL_HINT_MOUSE_FOCUS_CLICKTHROUGH, "1");            // The game stands beside other work.
  SDL_SetHint(SDL_HINT_VIDEO_X11_NET_WM_BYPASS_COMPOSITOR, "0");  // For the same reason.
  if (SDL_InitSubSystem(SDL_INIT_VIDEO) != 0) Fail("There is no screen");
  // X11 takes what we draw ourselves as it is, except with 30 bits a pixel: SDL 2 doesn't know those, and SDL 3 makes
  // them pale. There, and on other desktops, even that needs a driver.
  SDL_DisplayMode mode{};
  SDL_GetDesktopDisplayMode(0, &mode);
  const bool has30Bits =
      mode.format == SDL_PIXELFORMAT_UNKNOWN || SDL_PIXELLAYOUT(mode.format) == SDL_PACKEDLAYOUT_2101010;
  if (IsOn("x11") && !has30Bits) SDL_SetHint(SDL_HINT_FRAMEBUFFER_ACCELERATION, "0");
}

DesktopWindow* current = nullptr;

int OnX11Ended(Display*) {
  if (current && current->x11Ended) current->x11Ended();
  std::_Exit(0);  // Drivers crash when they go on without it.
}

struct X11Window {
  Display* display = nullptr;  // None on other desktops.
  Window id = 0;
};

X11Window AsX11(SDL_Window& window) {
  SDL_SysWMinfo info{};
  SDL_VERSION(&info.version);
  if (!IsOn("x11") || !SDL_GetWindowWMInfo(&window, &info)) return {};
  return {info.info.x11.display, info.info.x11.window};
}

// A window manager that is just starting may miss that it is asked for a window. SDL asks once, and waits for ever.
void AskForPlace(SDL_Window& window) {
  const X11Window x11 = AsX11(window);
  XWindowAttributes now{};
  while (x11.display && now.map_state == IsUnmapped) {
    XMapRaised(x11.display, x11.id);
    SDL_Delay(20);
    XGetWindowAttributes(x11.display, x11.id, &now);
  }
}

// A window manager that tiles refuses, and SDL 2.26 would go on as if it had agreed.
void AskForSize(SDL_Window& window, const SDL_Rect& size) {
  const X11Window x11 = AsX11(window);
  if (!x11.display) return SDL_SetWindowSize(&window, size.w, size.h);
  XResizeWindow(x11.display, x11.id, static_cast<unsigned>(size.w), static_cast<unsigned>(size.h));
}

// The window manager gives them back after the full screen, and tells us when it has done so. Some have none to give.
void AwaitBorders(SDL_Window& window) {
  int top = 0;
  for (int tries = 0; tries < 30; ++tries) {
    if (SDL_GetWindowBordersSize(&window, &top, nullptr, nullptr, nullptr) != 0 || top > 0) return;
    SDL_Delay(10);
    SDL_PumpEvents();
  }
}

// Beside panels. One that was unplugged is still listed, but has no room.
std::vector<SDL_Rect> RoomsOfMonitors() {
  std::vector<SDL_Rect> rooms(static_cast<size_t>(SDL_GetNumVideoDisplays()));
  for (size_t i = 0; i < rooms.size(); ++i) SDL_GetDisplayUsableBounds(static_cast<int>(i), &rooms[i]);
  std::erase_if(rooms, [](const SDL_Rect& room) { return SDL_RectEmpty(&room); });
  return rooms;
}

bool IsOnMonitor(const SDL_Rect& place) {
  return std::ranges::any_of(RoomsOfMonitors(),
                             [&](const SDL_Rect& room) { return SDL_HasIntersection(&place, &room); });
}

}  // namespace

SDL_Rect CanvasIn(SDL_Point whole) {
  const float scale = std::min(static_cast<float>(whole.x) / CanvasSize.x, static_cast<float>(whole.y) / CanvasSize.y);
  const int w = static_cast<int>(std::lround(CanvasSize.x * scale));
  const int h = static_cast<int>(std::lround(CanvasSize.y * scale));
  return {(whole.x - w) / 2, (whole.y - h) / 2, w, h};
}

DesktopWindow::DesktopWindow(const std::string& title, bool isFine) {
  StartVideo(title);
  const Uint32 fineness = isFine ? SDL_WINDOW_ALLOW_HIGHDPI : 0;
  window.reset(SDL_CreateWindow(title.c_str(), SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED,
                                static_cast<int>(CanvasSize.x), static_cast<int>(CanvasSize.y),
                                SDL_WINDOW_HIDDEN | SDL_WINDOW_RESIZABLE | fineness));
  if (!window) Fail("The window cannot be opened");
  current = this;
  if (IsOn("x11")) XSetIOErrorHandler(OnX11Ended);
}

DesktopWindow::~DesktopWindow() {
  current = nullptr;
  window.reset();
  SDL_QuitSubSystem(SDL_INIT_VIDEO);
}

void DesktopWindow::Show() {
  SDL_SetWindowMinimumSize(window.get(), 640, 360);
  int first = 0;
  for (const int each : Widths()) {
    if (first == 0 || each * 10 <= Room().w * 7) first = each;  // Larger where the pixels are small.
  }
  SetWidth(first);
  AskForPlace(*window);
  SDL_ShowWindow(window.get());
  SDL_PumpEvents();
  SetWidth(first);  // Now the borders are known.
}

SDL_Point DesktopWindow::Pixels() const {
  SDL_Point pixels{};
  SDL_GetWindowSizeInPixels(window.get(), &pixels.x, &pixels.y);
  return pixels;
}

bool DesktopWindow::IsSeen() const {
  return !(SDL_GetWindowFlags(window.get()) & (SDL_WINDOW_MINIMIZED | SDL_WINDOW_HIDDEN));
}

bool DesktopWindow::IsInUse() const {
  return SDL_GetWindowFlags(window.get()) & (SDL_WINDOW_INPUT_FOCUS | SDL_WINDOW_MOUSE_FOCUS);
}

int DesktopWindow::FramesPerSecond() const {
  SDL_DisplayMode mode{};
  const bool isKnown = SDL_GetCurrentDisplayMode(SDL_GetWindowDisplayIndex(window.get()), &mode) == 0;
  return isKnown && mode.refresh_rate > 0 ? mode.refresh_rate : 60;
}

SDL_Rect DesktopWindow::Room() const {
  SDL_Rect room{};
  SDL_GetDisplayUsableBounds(SDL_GetWindowDisplayIndex(window.get()), &room);
  const std::vector<SDL_Rect> rooms = RoomsOfMonitors();
  if (SDL_RectEmpty(&room) && !rooms.empty()) room = rooms.front();
  int top = 0, left = 0, bottom = 0, right = 0;
  SDL_GetWindowBordersSize(window.get(), &top, &left, &bottom, &right);
  if (IsOn("wayland")) top = 40;  // It doesn't tell, and this is enough for any title bar.
  return {room.x + left, room.y + top, room.w - left - right, room.h - top - bottom};
}

std::vector<int> DesktopWindow::Widths() const {
  std::vector<int> widths = {static_cast<int>(CanvasSize.x)};
  for (const int other : {1600, 1920, 2560, 3200}) {
    if (other < Room().w) widths.push_back(other);
  }
  return widths;
}

bool DesktopWindow::IsFullScreen() const { return SDL_GetWindowFlags(window.get()) & SDL_WINDOW_FULLSCREEN_DESKTOP; }

void DesktopWindow::ToggleFullScreen() {
  int top = 0, left = 0;
  SDL_GetWindowBordersSize(window.get(), &top, &left, nullptr, nullptr);
  if (IsFullScreen()) {
    if (IsOn("x11") && !IsOnMonitor(oldPlace)) {
      SetWidth(width);  // Its monitor was unplugged meanwhile.
    } else if (IsOn("x11") && !wasMaximised) {
      // On the way back SDL subtracts the borders that the window has now: none, if it has been here for a while.
      SDL_SetWindowPosition(window.get(), oldPlace.x + left, oldPlace.y + top);
    }
    SDL_SetWindowFullscreen(window.get(), 0);
    if (wasMaximised) SDL_MaximizeWindow(window.get());
    return;
  }
  SDL_GetWindowPosition(window.get(), &oldPlace.x, &oldPlace.y);
  SDL_GetWindowSize(window.get(), &oldPlace.w, &oldPlace.h);
  oldPlace.x -= left;
  oldPlace.y -= top;
  wasMaximised = SDL_GetWindowFlags(window.get()) & SDL_WINDOW_MAXIMIZED;
  // Wayland's title bar is forgotten when a window comes from the full screen straight to its maximum.
  if (wasMaximised && IsOn("wayland")) SDL_RestoreWindow(window.get());
  SDL_SetWindowFullscreen(window.get(), SDL_WINDOW_FULLSCREEN_DESKTOP);
}

void DesktopWindow::SetWidth(int units) {
  if (units == 0) {
    if (!IsFullScreen()) ToggleFullScreen();
    return;
  }
  width = units;
  const bool hadNoBorders = IsFullScreen();
  SDL_SetWindowFullscreen(window.get(), 0);
  SDL_RestoreWindow(window.get());
  if (hadNoBorders) AwaitBorders(*window);
  const SDL_Rect room = Room();
  const SDL_Rect canvas = CanvasIn({std::min(units, room.w), room.h});
  if (SDL_RectEmpty(&canvas)) return;  // No monitor is left.
  AskForSize(*window, canvas);
  SDL_SetWindowPosition(window.get(), room.x + (room.w - canvas.w) / 2, room.y + (room.h - canvas.h) / 2);
}
