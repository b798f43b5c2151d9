#pragma once

#include <array>
#include <future>
#include <string>
#include <unordered_map>
#include <vector>

#include "engine/draw/pictures.h"
#include "engine/render/texture_atlas.h"

std::string FileOf(const Sheet& sheet, float density);

// The sheets as they are, without colour, and as white shapes.
enum class Variant { Plain, Grey, White };

// The sheets as textures. Each density is loaded beside the game when something is drawn that needs it.
class Textures {
 public:
  explicit Textures(TextureAtlas& atlas);
  ~Textures();
  static Textures* Current();  // None while nobody looks.

  struct Found {
    Texture* texture = nullptr;
    Vec2 corner;  // In shares of the texture's size, as is `unit`.
    Vec2 unit;
  };
  // No texture: it is still being loaded, or cannot be.
  Found Find(const Sheet& sheet, Variant variant, float pixelsPerUnit);

  // Loads what Find will need.
  void Prepare(const Sheet& sheet);
  bool IsReady() const { return isPatient || (loading.empty() && waiting.empty()); }

  // Between two frames: takes over what has been loaded.
  void Frame(float canvasScale);
  // While set, everything is drawn at its best: Find waits for what is missing.
  bool isPatient = false;

 private:
  struct Slot {
    TextureAtlas::Place place;
    bool isWanted = false, isUnusable = false;
    int missedSince = 0, lastMissed = -2;  // Frames.
  };
  struct Loaded {
    std::array<std::vector<Slot>, 3> variants;
  };
  struct Wish {
    const Sheet* sheet;
    Variant variant;
    size_t density;
  };
  struct Job {
    Wish wish;
    std::future<Surface> surface;
  };

  static Surface Read(const Wish& wish);
  std::vector<Slot>& SlotsOf(const Sheet& sheet, Variant variant);
  Slot& SlotOf(const Wish& wish) { return SlotsOf(*wish.sheet, wish.variant)[wish.density]; }
  Wish WishFor(const Sheet& sheet, Variant variant, float pixelsPerUnit);
  Found Describe(const Wish& wish);
  bool IsMissedForLong(Slot& slot) const;
  void Want(const Wish& wish);
  void LoadWaiting();
  void Upload(const Wish& wish, Surface surface);

  TextureAtlas& atlas;
  std::unordered_map<const Sheet*, Loaded> sheets;
  std::vector<Wish> waiting;
  std::vector<Job> loading;
  float scale = 1;
  int frame = 0;
};
