#include "engine/draw/screen.h"

#include <SDL_image.h>
#include <malloc.h>

#include <algorithm>
#include <cmath>
#include <stdexcept>
#include <utility>

#include "engine/base/log.h"
#include "engine/render/gpu_graphics.h"
#include "engine/render/software_graphics.h"
#include "engine/system/device.h"

namespace {

constexpr Colour Surroundings{0x2E1B3C};  // Beside the canvas.
constexpr double RelaxedFrame = 1 / 30.;  // While the player works with something else.

[[noreturn]] void Fail(const std::string& what) { throw std::runtime_error(what + ": " + SDL_GetError()); }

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
  if (SDL_InitSubSystem(SDL_INIT_VIDEO) != 0) Fail("There is no screen");
  // This one takes what we draw ourselves as it is; others need a driver even for that.
  if (SDL_GetCurrentVideoDriver() == std::string("x11")) SDL_SetHint(SDL_HINT_FRAMEBUFFER_ACCELERATION, "0");
  window.reset(SDL_CreateWindow(title.c_str(), SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED,
                                static_cast<int>(CanvasSize.x), static_cast<int>(CanvasSize.y),
                                SDL_WINDOW_RESIZABLE | SDL_WINDOW_ALLOW_HIGHDPI));
  if (!window) Fail("The window cannot be opened");
  SDL_SetWindowMinimumSize(window.get(), 640, 360);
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

void Screen::SetWidth(int pixels) {
  SDL_SetWindowFullscreen(window.get(), pixels > 0 ? 0 : SDL_WINDOW_FULLSCREEN_DESKTOP);
  if (pixels == 0) return;
  SDL_SetWindowSize(window.get(), pixels, static_cast<int>(pixels * CanvasSize.y / CanvasSize.x));
  SDL_SetWindowPosition(window.get(), SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED);
}

void Screen::ToggleFullScreen() {
  const bool isFull = SDL_GetWindowFlags(window.get()) & SDL_WINDOW_FULLSCREEN_DESKTOP;
  SDL_SetWindowFullscreen(window.get(), isFull ? 0 : SDL_WINDOW_FULLSCREEN_DESKTOP);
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
