#include "engine/screen.h"

#include <SDL_image.h>
#include <malloc.h>

#include <algorithm>
#include <cmath>
#include <stdexcept>
#include <utility>

#include "engine/log.h"

namespace {

constexpr Colour Surroundings{0x2E1B3C};  // Beside the canvas.
constexpr double RelaxedFrame = 1 / 30.;  // While the player works with something else.

[[noreturn]] void Fail(const std::string& what) { throw std::runtime_error(what + ": " + SDL_GetError()); }

}  // namespace

Screen::Screen(std::string t, bool v) : title(std::move(t)), isVisible(v) { painter.SetPatient(!isVisible); }

void Screen::Open() {
  mallopt(M_MMAP_THRESHOLD, 256 << 10);  // Large pictures on their way to the screen leave no gaps in our memory.
  // Drawing without a graphics card takes and gives back megabytes in every frame: the system must not have them back.
  mallopt(M_TRIM_THRESHOLD, 16 << 20);
  SDL_SetHint(SDL_HINT_RENDER_DRIVER, "opengles2,opengl");
  SDL_SetHint(SDL_HINT_RENDER_BATCHING, "1");
  if (!isVisible) SDL_SetHint(SDL_HINT_VIDEODRIVER, "offscreen");
  if (SDL_InitSubSystem(SDL_INIT_VIDEO) != 0) Fail("There is no screen");
  const Uint32 flags = isVisible ? SDL_WINDOW_RESIZABLE | SDL_WINDOW_ALLOW_HIGHDPI : SDL_WINDOW_HIDDEN;
  window.reset(SDL_CreateWindow(title.c_str(), SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED,
                                static_cast<int>(CanvasSize.x), static_cast<int>(CanvasSize.y), flags));
  if (!window) Fail("The window cannot be opened");
  SDL_SetWindowMinimumSize(window.get(), 640, 360);
  const Uint32 pace = isVisible ? SDL_RENDERER_PRESENTVSYNC : 0;
  renderer.reset(SDL_CreateRenderer(window.get(), -1, SDL_RENDERER_ACCELERATED | SDL_RENDERER_TARGETTEXTURE | pace));
  if (!renderer) Fail("The window cannot be drawn in");
  painter.Open(*renderer);
}

Screen::~Screen() {
  if (!renderer) return;
  painter.Close();
  shown.reset();
  renderer.reset();
  window.reset();
  SDL_QuitSubSystem(SDL_INIT_VIDEO);
}

SDL_Rect Screen::CanvasIn(int width, int height) {
  const float scale = std::min(static_cast<float>(width) / CanvasSize.x, static_cast<float>(height) / CanvasSize.y);
  const int w = static_cast<int>(std::lround(CanvasSize.x * scale));
  const int h = static_cast<int>(std::lround(CanvasSize.y * scale));
  return {(width - w) / 2, (height - h) / 2, w, h};
}

SDL_Rect Screen::WholeWindow() const {
  int width = 0, height = 0;
  SDL_GetRendererOutputSize(renderer.get(), &width, &height);
  return {0, 0, width, height};
}

Vec2 Screen::ToCanvas(Vec2 share) const {
  const SDL_Rect whole = WholeWindow(), canvas = CanvasIn(whole.w, whole.h);
  const Vec2 pixel = share * Vec2{static_cast<float>(whole.w), static_cast<float>(whole.h)};
  return (pixel - Vec2{static_cast<float>(canvas.x), static_cast<float>(canvas.y)}) *
         (CanvasSize.x / static_cast<float>(canvas.w));
}

double Screen::ShortestFrame() const {
  if (!(SDL_GetWindowFlags(window.get()) & (SDL_WINDOW_INPUT_FOCUS | SDL_WINDOW_MOUSE_FOCUS))) return RelaxedFrame;
  SDL_DisplayMode mode{};
  const bool isKnown = SDL_GetCurrentDisplayMode(SDL_GetWindowDisplayIndex(window.get()), &mode) == 0;
  // A little less than the monitor takes: whoever comes too late waits for its next turn.
  return 0.9 / (isKnown && mode.refresh_rate > 0 ? mode.refresh_rate : 60);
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

void Screen::Show(const SDL_Rect& part) {
  SDL_SetRenderDrawColor(renderer.get(), Surroundings.r, Surroundings.g, Surroundings.b, 255);
  SDL_RenderFillRect(renderer.get(), &part);
  painter.Show(part);
}

bool Screen::DrawFrame() {
  const SDL_Rect whole = WholeWindow();
  if (!SDL_RectEquals(&whole, &shownArea)) {
    shown.reset(SDL_CreateTexture(renderer.get(), SDL_PIXELFORMAT_RGBA32, SDL_TEXTUREACCESS_TARGET, whole.w, whole.h));
    shownArea = whole;
    isStale = true;
  }
  painter.DrawAll(list.Collect(), CanvasIn(whole.w, whole.h));
  const SDL_Rect part = std::exchange(isStale, false) ? whole : painter.Changed(whole);
  if (SDL_RectEmpty(&part)) return false;
  SDL_SetRenderTarget(renderer.get(), shown.get());
  Show(part);
  SDL_SetRenderTarget(renderer.get(), nullptr);
  SDL_RenderCopy(renderer.get(), shown.get(), nullptr, nullptr);
  SDL_RenderPresent(renderer.get());
  return true;
}

void Screen::Save(const std::filesystem::path& file, Vec2 pixels) {
  const int width = static_cast<int>(std::lround(pixels.x)), height = static_cast<int>(std::lround(pixels.y));
  SDL_Texture* target =
      SDL_CreateTexture(renderer.get(), SDL_PIXELFORMAT_RGBA32, SDL_TEXTUREACCESS_TARGET, width, height);
  SDL_Surface* surface = SDL_CreateRGBSurfaceWithFormat(0, width, height, 32, SDL_PIXELFORMAT_RGBA32);
  SDL_SetRenderTarget(renderer.get(), target);
  painter.SetPatient(true);
  painter.DrawAll(list.Collect(), CanvasIn(width, height));
  painter.SetPatient(!isVisible);
  Show({0, 0, width, height});
  SDL_RenderReadPixels(renderer.get(), nullptr, SDL_PIXELFORMAT_RGBA32, surface->pixels, surface->pitch);
  SDL_SetRenderTarget(renderer.get(), nullptr);
  SDL_DestroyTexture(target);
  Refresh();
  if (IMG_SavePNG(surface, file.c_str()) != 0) LogWarning(file.string() + ": " + IMG_GetError());
  SDL_FreeSurface(surface);
}
