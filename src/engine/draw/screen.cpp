#include "engine/draw/screen.h"

#include <SDL_image.h>
#include <malloc.h>

#include <algorithm>
#include <cmath>
#include <stdexcept>
#include <utility>

#include "engine/base/log.h"
#include "engine/draw/textures.h"
#include "engine/render/gpu_graphics.h"
#include "engine/render/software_graphics.h"
#include "engine/system/device.h"

namespace {

constexpr Colour Surroundings{0x2E1B3C};  // Beside the canvas.
constexpr double RelaxedFrame = 1 / 30.;  // While the player works with something else.

[[noreturn]] void Fail(const std::string& what) { throw std::runtime_error(what + ": " + SDL_GetError()); }

// SDL goes on without a screen when it finds none; nobody would see or end such a game.
bool IsWithoutScreen() {
  const std::string driver = SDL_GetCurrentVideoDriver();
  return !SDL_getenv("SDL_VIDEODRIVER") && (driver == "offscreen" || driver == "dummy");
}

void SetIcon(SDL_Window& window) {
  const Picture* pie = Pictures::Get().Find("icon/ui/pie");
  const Surface sheet(pie ? IMG_Load(FileOf(*pie->sheet, 1).c_str()) : nullptr);
  if (!sheet) return;
  const SDL_Rect area{static_cast<int>(pie->area.x), static_cast<int>(pie->area.y), static_cast<int>(pie->area.w),
                      static_cast<int>(pie->area.h)};
  const Surface icon(SDL_CreateRGBSurfaceWithFormat(0, area.w, area.h, 32, sheet->format->format));
  SDL_SetSurfaceBlendMode(sheet.get(), SDL_BLENDMODE_NONE);
  SDL_BlitSurface(sheet.get(), &area, icon.get(), nullptr);
  SDL_SetWindowIcon(&window, icon.get());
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

std::unique_ptr<Graphics> FindCard(SDL_Window& window) {
  if (!device::HasGraphicsCard()) return nullptr;
  try {
    auto card = std::make_unique<GpuGraphics>(window, true);
    if (!card->IsImitated()) return card;
  } catch (const std::runtime_error& error) {
    LogWarning(error.what());
  }
  return nullptr;
}

}  // namespace

Screen::Screen(std::string t, bool v) : title(std::move(t)), isVisible(v) { painter.SetPatient(!isVisible); }

void Screen::Open() {
  mallopt(M_MMAP_THRESHOLD, 256 << 10);  // Large pictures on their way to the screen leave no gaps in our memory.
  if (isVisible) {
    OpenWindow();
    graphics = FindCard(*window);
  }
  if (!graphics) graphics = std::make_unique<SoftwareGraphics>(window.get());
  painter.Open(*graphics);
}

void Screen::OpenWindow() {
  SDL_SetHint(SDL_HINT_RENDER_DRIVER, "opengles2,opengl");
  SDL_SetHint(SDL_HINT_RENDER_BATCHING, "1");
  SDL_SetHint(SDL_HINT_APP_NAME, title.c_str());
  SDL_SetHint(SDL_HINT_MOUSE_FOCUS_CLICKTHROUGH, "1");            // The game stands beside other work.
  SDL_SetHint(SDL_HINT_VIDEO_X11_NET_WM_BYPASS_COMPOSITOR, "0");  // For the same reason.
  if (SDL_InitSubSystem(SDL_INIT_VIDEO) != 0) Fail("There is no screen");
  if (IsWithoutScreen()) {
    SDL_QuitSubSystem(SDL_INIT_VIDEO);
    throw std::runtime_error("There is no screen that can be reached.");
  }
  // This one takes what we draw ourselves as it is; others need a driver even for that.
  if (SDL_GetCurrentVideoDriver() == std::string("x11")) SDL_SetHint(SDL_HINT_FRAMEBUFFER_ACCELERATION, "0");
  window.reset(SDL_CreateWindow(title.c_str(), SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED,
                                static_cast<int>(CanvasSize.x), static_cast<int>(CanvasSize.y),
                                SDL_WINDOW_RESIZABLE | SDL_WINDOW_ALLOW_HIGHDPI));
  if (!window) Fail("The window cannot be opened");
  SDL_SetWindowMinimumSize(window.get(), 640, 360);
  SetIcon(*window);
  SDL_PumpEvents();  // Now the borders are known.
  SetWidth(static_cast<int>(CanvasSize.x));
}

Screen::~Screen() {
  painter.Close();
  graphics.reset();
  if (!window) return;
  window.reset();
  SDL_QuitSubSystem(SDL_INIT_VIDEO);
}

SDL_Rect Screen::CanvasIn(SDL_Point whole) {
  const float scale = std::min(static_cast<float>(whole.x) / CanvasSize.x, static_cast<float>(whole.y) / CanvasSize.y);
  const int w = static_cast<int>(std::lround(CanvasSize.x * scale));
  const int h = static_cast<int>(std::lround(CanvasSize.y * scale));
  return {(whole.x - w) / 2, (whole.y - h) / 2, w, h};
}

SDL_Point Screen::WindowSize() const {
  SDL_Point pixels{static_cast<int>(CanvasSize.x), static_cast<int>(CanvasSize.y)};
  if (window) SDL_GetWindowSizeInPixels(window.get(), &pixels.x, &pixels.y);
  return pixels;
}

Vec2 Screen::ToCanvas(Vec2 share) const {
  const SDL_Point whole = WindowSize();
  const SDL_Rect canvas = CanvasIn(whole);
  const Vec2 pixel = share * Vec2{static_cast<float>(whole.x), static_cast<float>(whole.y)};
  return (pixel - Vec2{static_cast<float>(canvas.x), static_cast<float>(canvas.y)}) *
         (CanvasSize.x / static_cast<float>(canvas.w));
}

bool Screen::IsSeen() const { return !(SDL_GetWindowFlags(window.get()) & (SDL_WINDOW_MINIMIZED | SDL_WINDOW_HIDDEN)); }

double Screen::ShortestFrame(int mostFramesASecond) const {
  if (!(SDL_GetWindowFlags(window.get()) & (SDL_WINDOW_INPUT_FOCUS | SDL_WINDOW_MOUSE_FOCUS))) return RelaxedFrame;
  SDL_DisplayMode mode{};
  const bool isKnown = SDL_GetCurrentDisplayMode(SDL_GetWindowDisplayIndex(window.get()), &mode) == 0;
  const int frames = std::min(mostFramesASecond, isKnown && mode.refresh_rate > 0 ? mode.refresh_rate : 60);
  // Where drawing waits for the monitor, whoever comes a little too late has to wait for its next turn.
  return (graphics->WaitsForMonitor() ? 0.9 : 1.0) / frames;
}

SDL_Rect Screen::Room() const {
  SDL_Rect room{};
  SDL_GetDisplayUsableBounds(SDL_GetWindowDisplayIndex(window.get()), &room);
  int top = 0, left = 0, bottom = 0, right = 0;
  SDL_GetWindowBordersSize(window.get(), &top, &left, &bottom, &right);
  return {room.x + left, room.y + top, room.w - left - right, room.h - top - bottom};
}

void Screen::SetWidth(int pixels) {
  if (pixels == 0) {
    if (!IsFullScreen()) ToggleFullScreen();
    return;
  }
  const bool hadNoBorders = IsFullScreen();
  SDL_SetWindowFullscreen(window.get(), 0);
  SDL_RestoreWindow(window.get());
  if (hadNoBorders) AwaitBorders(*window);
  const SDL_Rect room = Room();
  const SDL_Rect canvas = CanvasIn({std::min(pixels, room.w), room.h});
  SDL_SetWindowSize(window.get(), canvas.w, canvas.h);
  SDL_SetWindowPosition(window.get(), room.x + (room.w - canvas.w) / 2, room.y + (room.h - canvas.h) / 2);
}

bool Screen::IsFullScreen() const { return SDL_GetWindowFlags(window.get()) & SDL_WINDOW_FULLSCREEN_DESKTOP; }

void Screen::ToggleFullScreen() {
  const bool isFull = IsFullScreen();
  if (!isFull) wasMaximised = SDL_GetWindowFlags(window.get()) & SDL_WINDOW_MAXIMIZED;
  SDL_SetWindowFullscreen(window.get(), isFull ? 0 : SDL_WINDOW_FULLSCREEN_DESKTOP);
  if (isFull && wasMaximised) SDL_MaximizeWindow(window.get());
}

std::vector<SDL_Rect> Screen::Draw(SDL_Point wanted) {
  if (wanted.x != size.x || wanted.y != size.y) {
    graphics->SetSize(wanted);
    size = wanted;
    isStale = true;
  }
  painter.DrawAll(list.Collect(), CanvasIn(size));
  const std::vector<SDL_Rect> parts = std::exchange(isStale, false) ? std::vector{SDL_Rect{0, 0, size.x, size.y}}
                                                                    : painter.Changed(graphics->MostParts());
  graphics->Cover(parts, [this](const SDL_Rect& piece) {
    graphics->Fill(piece, Surroundings);
    painter.Show(piece);
  });
  return parts;
}

bool Screen::DrawFrame() {
  const std::vector<SDL_Rect> changed = Draw(WindowSize());
  if (!changed.empty()) graphics->Show(changed);
  return !changed.empty();
}

void Screen::Save(const std::filesystem::path& file, Vec2 pixels) {
  painter.SetPatient(true);
  Draw({static_cast<int>(std::lround(pixels.x)), static_cast<int>(std::lround(pixels.y))});
  painter.SetPatient(!isVisible);
  if (IMG_SavePNG(graphics->Read().get(), file.c_str()) != 0) LogWarning(file.string() + ": " + IMG_GetError());
}
