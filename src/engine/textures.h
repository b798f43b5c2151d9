#pragma once

#include <SDL.h>

#include <array>
#include <future>
#include <memory>
#include <unordered_map>
#include <vector>

#include "engine/pictures.h"

// The sheets as they are, without colour, and as white shapes.
enum class Variant { Plain, Grey, White };

// The blend mode of everything that is drawn: colours are multiplied by their alpha beforehand. A vertex without alpha
// then adds its colour to what is there.
SDL_BlendMode PremultipliedBlend();

struct TextureCloser {
  void operator()(SDL_Texture* texture) const { SDL_DestroyTexture(texture); }
};
using TexturePointer = std::unique_ptr<SDL_Texture, TextureCloser>;

// The sheets on the graphics card. Each density is loaded when something is drawn that needs it, and dropped when the
// room is needed for others.
class Textures {
 public:
  explicit Textures(SDL_Renderer& renderer);
  ~Textures();
  static Textures* Current();  // None while nobody looks.

  struct Found {
    SDL_Texture* texture = nullptr;
    Vec2 texel;  // One canvas unit as a share of the texture.
  };
  Found Find(const Sheet& sheet, Variant variant, float pixelsPerUnit);

  // Loads beside the game what Find will need.
  void Prepare(const Sheet& sheet);
  bool IsReady() const { return loading.empty() && waiting.empty(); }

  // Between two frames: takes over what has been loaded.
  void Frame(float canvasScale);
  // While set, everything is drawn at its best: Find waits for what is missing.
  bool isPatient = false;

 private:
  struct Slot {
    TexturePointer texture;
    Vec2 texel;
    size_t bytes = 0;
    int lastUse = 0;
    bool isWanted = false;
  };
  struct Loaded {
    std::array<std::vector<Slot>, 3> variants;
  };
  struct SurfaceCloser {
    void operator()(SDL_Surface* surface) const { SDL_FreeSurface(surface); }
  };
  using Surface = std::unique_ptr<SDL_Surface, SurfaceCloser>;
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
  Slot& SlotOf(const Wish& wish);
  void Want(const Wish& wish);
  void Upload(const Wish& wish, Surface surface);
  void DropUnused();

  SDL_Renderer& renderer;
  std::unordered_map<const Sheet*, Loaded> sheets;
  std::vector<Wish> waiting;
  std::vector<Job> loading;
  size_t bytes = 0;
  int frame = 0;
  float scale = 1;
};
