#include "engine/draw/textures.h"

#include <SDL_image.h>

#include <algorithm>
#include <optional>
#include <sstream>
#include <utility>

#include "engine/base/log.h"
#include "engine/system/clock.h"

namespace {

constexpr size_t Workers = 4;
constexpr int PassingFrames = 24;
constexpr double UploadSeconds = 0.008;  // In one frame.

Textures* current = nullptr;

size_t DensityFor(const Sheet& sheet, float pixelsPerUnit) {
  // A picture that is a hair too large for its density looks better than one that is half as fine.
  const float enough = pixelsPerUnit * 0.97f;
  for (size_t i = 0; i < sheet.densities.size(); ++i) {
    if (sheet.densities[i] >= enough) return i;
  }
  return sheet.densities.size() - 1;
}

// From the file's order of the colours to ours, in place: a second backdrop's worth of memory is slow to get.
void SwapRedAndBlue(SDL_Surface& surface) {
  auto* pixel = static_cast<uint8_t*>(surface.pixels);
  for (int i = surface.w * surface.h; i > 0; --i, pixel += 4) std::swap(pixel[0], pixel[2]);
}

void ChangeColours(SDL_Surface& surface, Variant variant) {
  for (int y = 0; y < surface.h; ++y) {
    auto* pixel = static_cast<uint8_t*>(surface.pixels) + y * surface.pitch;
    for (int x = 0; x < surface.w; ++x, pixel += 4) {
      const int grey = variant == Variant::White ? pixel[3] : (pixel[2] * 77 + pixel[1] * 151 + pixel[0] * 28) >> 8;
      std::fill_n(pixel, 3, static_cast<uint8_t>(grey));
    }
  }
}

}  // namespace

Textures::Textures(TextureAtlas& a) : atlas(a) { current = this; }
Textures::~Textures() { current = nullptr; }
Textures* Textures::Current() { return current; }

Textures::Slot& Textures::SlotOf(const Wish& wish) {
  auto& slots = sheets[wish.sheet].variants[static_cast<size_t>(wish.variant)];
  slots.resize(wish.sheet->densities.size());
  return slots[wish.density];
}

Textures::Found Textures::Find(const Sheet& sheet, Variant variant, float pixelsPerUnit) {
  const Wish wish{&sheet, variant, DensityFor(sheet, pixelsPerUnit)};
  if (atlas.Has(SlotOf(wish).place)) return Describe(wish);
  if (isPatient) {
    Upload(wish, Read(wish));
    return Describe(wish);
  }
  // The nearest other density will do until it is loaded.
  std::optional<Wish> standIn;
  for (size_t i = 0; i < sheet.densities.size() && !(standIn && standIn->density > wish.density); ++i) {
    const Wish other{&sheet, variant, i};
    if (atlas.Has(SlotOf(other).place)) standIn = other;
  }
  if (!standIn || IsMissedForLong(SlotOf(wish))) Want(wish);
  return standIn ? Describe(*standIn) : Found{};
}

// What pops up or flies by passes through many densities, and would keep them all in memory.
bool Textures::IsMissedForLong(Slot& slot) const {
  if (std::exchange(slot.lastMissed, frame) < frame - 1) slot.missedSince = frame;
  return frame - slot.missedSince >= PassingFrames;
}

Textures::Found Textures::Describe(const Wish& wish) {
  const TextureAtlas::Place& place = SlotOf(wish).place;
  return {place.texture, place.corner, place.pixel * wish.sheet->densities[wish.density]};
}

void Textures::Prepare(const Sheet& sheet) {
  const Wish wish{&sheet, Variant::Plain, DensityFor(sheet, scale)};
  if (const TextureAtlas::Place& place = SlotOf(wish).place; atlas.Has(place)) return atlas.See(*place.texture);
  Want(wish);
  LoadWaiting();
}

void Textures::Want(const Wish& wish) {
  if (!std::exchange(SlotOf(wish).isWanted, true)) waiting.push_back(wish);
}

void Textures::Frame(float canvasScale) {
  scale = canvasScale;
  ++frame;
  const double start = Clock::Get().Monotonic();
  for (size_t i = 0; i < loading.size() && Clock::Get().Monotonic() - start < UploadSeconds;) {
    if (loading[i].surface.wait_for(std::chrono::seconds(0)) != std::future_status::ready) {
      ++i;
      continue;
    }
    Upload(loading[i].wish, loading[i].surface.get());
    loading.erase(loading.begin() + static_cast<std::ptrdiff_t>(i));
  }
  LoadWaiting();
}

void Textures::LoadWaiting() {
  while (!waiting.empty() && loading.size() < Workers) {
    loading.push_back({waiting.front(), std::async(std::launch::async, Read, waiting.front())});
    waiting.erase(waiting.begin());
  }
}

Surface Textures::Read(const Wish& wish) {
  std::ostringstream file;
  file << wish.sheet->file << wish.sheet->densities[wish.density] << ".qoi";
  const std::unique_ptr<SDL_RWops, int (*)(SDL_RWops*)> stream(SDL_RWFromFile(file.str().c_str(), "rb"), SDL_RWclose);
  Surface surface(stream ? IMG_LoadQOI_RW(stream.get()) : nullptr);
  if (!surface) {
    LogWarning(file.str() + ": " + IMG_GetError());
    return Surface(SDL_CreateRGBSurfaceWithFormat(0, 1, 1, 32, Graphics::Format));
  }
  SwapRedAndBlue(*surface);
  if (wish.variant != Variant::Plain) ChangeColours(*surface, wish.variant);
  return surface;
}

void Textures::Upload(const Wish& wish, Surface surface) {
  Slot& slot = SlotOf(wish);
  slot.isWanted = false;
  if (atlas.Has(slot.place)) return;  // Find could not wait.
  slot.place = atlas.Add(surface->w, surface->h, surface->pixels, surface->pitch);
}
