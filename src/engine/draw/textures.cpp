#include "engine/draw/textures.h"

#include <SDL_image.h>

#include <algorithm>
#include <array>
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

// The decoder takes a file that was cut short for a whole one, and makes up the rest.
bool IsWhole(SDL_RWops& qoi) {
  constexpr std::array<uint8_t, 8> End{0, 0, 0, 0, 0, 0, 0, 1};
  std::array<uint8_t, End.size()> last{};
  SDL_RWseek(&qoi, -static_cast<Sint64>(last.size()), RW_SEEK_END);
  SDL_RWread(&qoi, last.data(), last.size(), 1);
  SDL_RWseek(&qoi, 0, RW_SEEK_SET);
  if (last != End) SDL_SetError("The file is cut short");
  return last == End;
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

std::string FileOf(const Sheet& sheet, float density) {
  std::ostringstream file;
  file << sheet.file << density << ".qoi";
  return file.str();
}

Textures::Textures(TextureAtlas& a) : atlas(a) { current = this; }
Textures::~Textures() { current = nullptr; }
Textures* Textures::Current() { return current; }

std::vector<Textures::Slot>& Textures::SlotsOf(const Sheet& sheet, Variant variant) {
  auto& slots = sheets[&sheet].variants[static_cast<size_t>(variant)];
  slots.resize(sheet.densities.size());
  return slots;
}

// The coarsest density that is fine enough, else the finest, of those that can be read.
Textures::Wish Textures::WishFor(const Sheet& sheet, Variant variant, float pixelsPerUnit) {
  // A picture that is a hair too large for its density looks better than one that is half as fine.
  const float enough = pixelsPerUnit * 0.97f;
  const std::vector<Slot>& slots = SlotsOf(sheet, variant);
  Wish wish{&sheet, variant, 0};
  for (size_t i = 0; i < slots.size(); ++i) {
    if (slots[i].isUnusable) continue;
    wish.density = i;
    if (sheet.densities[i] >= enough) break;
  }
  return wish;
}

Textures::Found Textures::Find(const Sheet& sheet, Variant variant, float pixelsPerUnit) {
  const Wish wish = WishFor(sheet, variant, pixelsPerUnit);
  if (atlas.Has(SlotOf(wish).place)) return Describe(wish);
  if (SlotOf(wish).isUnusable) return {};
  if (isPatient) {
    Upload(wish, Read(wish));
    return Find(sheet, variant, pixelsPerUnit);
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
  const Wish wish = WishFor(sheet, Variant::Plain, scale);
  if (const TextureAtlas::Place& place = SlotOf(wish).place; atlas.Has(place)) return atlas.See(*place.texture);
  Want(wish);
  LoadWaiting();
}

void Textures::Want(const Wish& wish) {
  Slot& slot = SlotOf(wish);
  if (!slot.isUnusable && !std::exchange(slot.isWanted, true)) waiting.push_back(wish);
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
  const std::string file = FileOf(*wish.sheet, wish.sheet->densities[wish.density]);
  const std::unique_ptr<SDL_RWops, int (*)(SDL_RWops*)> stream(SDL_RWFromFile(file.c_str(), "rb"), SDL_RWclose);
  Surface surface(stream && IsWhole(*stream) ? IMG_LoadQOI_RW(stream.get()) : nullptr);
  if (!surface) {
    LogWarningOnce(file + ": " + IMG_GetError());
    return {};
  }
  SwapRedAndBlue(*surface);
  if (wish.variant != Variant::Plain) ChangeColours(*surface, wish.variant);
  return surface;
}

void Textures::Upload(const Wish& wish, Surface surface) {
  Slot& slot = SlotOf(wish);
  slot.isWanted = false;
  slot.isUnusable = !surface || !atlas.Takes(surface->w, surface->h);  // A coarser one will do.
  if (slot.isUnusable) return;
  if (atlas.Has(slot.place)) return;  // Find could not wait.
  slot.place = atlas.Add(surface->w, surface->h, surface->pixels, surface->pitch);
}
