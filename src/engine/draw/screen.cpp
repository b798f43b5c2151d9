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
#include "engine/system/clock.h"
#include "engine/system/device.h"

namespace {

constexpr Colour Surroundings{0x2E1B3C};  // Beside the canvas.
constexpr double RelaxedFrame = 1 / 30.;  // While the player works with something else.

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

// Somebody may have chosen how to draw. SDL's own "software" lacks what we need.
bool HopesForCard() {
  const char* chosen = SDL_getenv("SDL_RENDER_DRIVER");
  return chosen ? chosen != std::string("software") : device::HasGraphicsCard();
}

std::unique_ptr<Graphics> FindCard(SDL_Window& window) {
  try {
    auto card = std::make_unique<GpuGraphics>(window, true);
    if (SDL_getenv("SDL_RENDER_DRIVER") || !card->IsImitated()) return card;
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
    const bool hopesForCard = HopesForCard();
    window = std::make_unique<DesktopWindow>(title, hopesForCard);
    if (hopesForCard) graphics = FindCard(window->Handle());
    if (hopesForCard && !graphics) {
      window.reset();
      window = std::make_unique<DesktopWindow>(title, false);
    }
    SetIcon(window->Handle());
    window->Show();
  }
  if (!graphics) graphics = std::make_unique<SoftwareGraphics>(window ? &window->Handle() : nullptr);
  painter.Open(*graphics);
}

SDL_Point Screen::WindowSize() const {
  return window ? window->Pixels() : SDL_Point{static_cast<int>(CanvasSize.x), static_cast<int>(CanvasSize.y)};
}

Vec2 Screen::ToCanvas(Vec2 share) const {
  const SDL_Point whole = WindowSize();
  const SDL_Rect canvas = CanvasIn(whole);
  const Vec2 pixel = share * Vec2{static_cast<float>(whole.x), static_cast<float>(whole.y)};
  return (pixel - Vec2{static_cast<float>(canvas.x), static_cast<float>(canvas.y)}) *
         (CanvasSize.x / static_cast<float>(canvas.w));
}

double Screen::ShortestFrame(int mostFramesASecond) const {
  if (!window->IsInUse()) return RelaxedFrame;
  // Where drawing waits for the monitor, whoever comes a little too late has to wait for its next turn.
  return (graphics->WaitsForMonitor() ? 0.9 : 1.0) / std::min(mostFramesASecond, window->FramesPerSecond());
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

double Screen::DrawFrame() {
  const std::vector<SDL_Rect> changed = Draw(WindowSize());
  if (changed.empty()) return 0;
  const double drawn = Clock::Uptime();
  graphics->Show(changed);
  return Clock::Uptime() - drawn;
}

void Screen::Reload() {
  painter.Reload();
  painter.SetPatient(true);
  Refresh();
  DrawFrame();
  painter.SetPatient(false);
}

void Screen::Save(const std::filesystem::path& file, Vec2 pixels) {
  painter.SetPatient(true);
  Draw({static_cast<int>(std::lround(pixels.x)), static_cast<int>(std::lround(pixels.y))});
  painter.SetPatient(!isVisible);
  if (IMG_SavePNG(graphics->Read().get(), file.c_str()) != 0) LogWarning(file.string() + ": " + IMG_GetError());
}
