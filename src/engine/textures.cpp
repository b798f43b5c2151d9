#include "engine/textures.h"

#include <SDL_image.h>

#include <algorithm>
#include <sstream>
#include <utility>

#include "engine/log.h"

namespace {

constexpr size_t RoomBytes = 48 << 20;
constexpr int KeptFrames = 120;
constexpr size_t Workers = 2;

Textures* current = nullptr;

size_t DensityFor(const Sheet& sheet, float pixelsPerUnit) {
  // A picture that is a hair too large for its density looks better than one that is half as fine.
  const float enough = pixelsPerUnit * 0.97f;
  for (size_t i = 0; i < sheet.densities.size(); ++i) {
    if (sheet.densities[i] >= enough) return i;
  }
  return sheet.densities.size() - 1;
}

void ChangeColours(SDL_Surface& surface, Variant variant) {
  for (int y = 0; y < surface.h; ++y) {
    auto* pixel = static_cast<uint8_t*>(surface.pixels) + y * surface.pitch;
    for (int x = 0; x < surface.w; ++x, pixel += 4) {
      const int grey = variant == Variant::White ? pixel[3] : (pixel[0] * 77 + pixel[1] * 151 + pixel[2] * 28) >> 8;
      std::fill_n(pixel, 3, static_cast<uint8_t>(grey));
    }
  }
}

}  // namespace

SDL_BlendMode PremultipliedBlend() {
  static const SDL_BlendMode mode =
      SDL_ComposeCustomBlendMode(SDL_BLENDFACTOR_ONE, SDL_BLENDFACTOR_ONE_MINUS_SRC_ALPHA, SDL_BLENDOPERATION_ADD,
                                 SDL_BLENDFACTOR_ONE, SDL_BLENDFACTOR_ONE_MINUS_SRC_ALPHA, SDL_BLENDOPERATION_ADD);
  return mode;
}

Textures::Textures(SDL_Renderer& r) : renderer(r) { current = this; }
Textures::~Textures() { current = nullptr; }
Textures* Textures::Current() { return current; }

Textures::Slot& Textures::SlotOf(const Wish& wish) {
  auto& slots = sheets[wish.sheet].variants[static_cast<size_t>(wish.variant)];
  slots.resize(wish.sheet->densities.size());
  return slots[wish.density];
}

Textures::Found Textures::Find(const Sheet& sheet, Variant variant, float pixelsPerUnit) {
  const Wish wish{&sheet, variant, DensityFor(sheet, pixelsPerUnit)};
  Slot* slot = &SlotOf(wish);
  if (!slot->texture && !isPatient) {
    // Another density will do until this one has been loaded beside the game.
    for (Slot& other : sheets[&sheet].variants[static_cast<size_t>(variant)]) {
      if (!other.texture) continue;
      Want(wish);
      slot = &other;
    }
  }
  if (!slot->texture) Upload(wish, Read(wish));
  slot->lastUse = frame;
  return {slot->texture.get(), slot->texel};
}

void Textures::Prepare(const Sheet& sheet) {
  const Wish wish{&sheet, Variant::Plain, DensityFor(sheet, scale)};
  if (!SlotOf(wish).texture) Want(wish);
}

void Textures::Want(const Wish& wish) {
  if (!std::exchange(SlotOf(wish).isWanted, true)) waiting.push_back(wish);
}

void Textures::Frame(float canvasScale) {
  ++frame;
  scale = canvasScale;
  for (size_t i = 0; i < loading.size();) {
    if (loading[i].surface.wait_for(std::chrono::seconds(0)) != std::future_status::ready) {
      ++i;
      continue;
    }
    Upload(loading[i].wish, loading[i].surface.get());
    loading.erase(loading.begin() + static_cast<std::ptrdiff_t>(i));
  }
  while (!waiting.empty() && loading.size() < Workers) {
    loading.push_back({waiting.front(), std::async(std::launch::async, Read, waiting.front())});
    waiting.erase(waiting.begin());
  }
  if (bytes > RoomBytes) DropUnused();
}

Textures::Surface Textures::Read(const Wish& wish) {
  std::ostringstream file;
  file << wish.sheet->file << wish.sheet->densities[wish.density] << ".qoi";
  const Surface read(IMG_Load(file.str().c_str()));
  if (!read) {
    LogWarning(file.str() + ": " + IMG_GetError());
    return Surface(SDL_CreateRGBSurfaceWithFormat(0, 1, 1, 32, SDL_PIXELFORMAT_RGBA32));
  }
  Surface surface(SDL_ConvertSurfaceFormat(read.get(), SDL_PIXELFORMAT_RGBA32, 0));
  if (wish.variant != Variant::Plain) ChangeColours(*surface, wish.variant);
  return surface;
}

void Textures::Upload(const Wish& wish, Surface surface) {
  Slot& slot = SlotOf(wish);
  slot.isWanted = false;
  if (slot.texture) return;  // Find could not wait.
  slot.texture.reset(SDL_CreateTextureFromSurface(&renderer, surface.get()));
  SDL_SetTextureBlendMode(slot.texture.get(), PremultipliedBlend());
  SDL_SetTextureScaleMode(slot.texture.get(), SDL_ScaleModeLinear);
  const float density = wish.sheet->densities[wish.density];
  slot.texel = {density / static_cast<float>(surface->w), density / static_cast<float>(surface->h)};
  slot.bytes = static_cast<size_t>(surface->w) * static_cast<size_t>(surface->h) * 4;
  slot.lastUse = frame;
  bytes += slot.bytes;
}

void Textures::DropUnused() {
  std::vector<Slot*> unused;
  for (auto& [sheet, loaded] : sheets) {
    for (auto& slots : loaded.variants) {
      for (Slot& slot : slots) {
        if (slot.texture && frame - slot.lastUse > KeptFrames) unused.push_back(&slot);
      }
    }
  }
  std::sort(unused.begin(), unused.end(), [](const Slot* a, const Slot* b) { return a->lastUse < b->lastUse; });
  for (Slot* slot : unused) {
    if (bytes <= RoomBytes) return;
    slot->texture.reset();
    bytes -= std::exchange(slot->bytes, 0);
  }
}
