#pragma once

#include "engine/render/graphics.h"

// Draws with the processor: the same picture as a graphics card's, without the driver's compiler in memory.
class SoftwareGraphics final : public Graphics {
 public:
  explicit SoftwareGraphics(SDL_Window* w = nullptr) : window(w) {}

  std::unique_ptr<Texture> MakeTexture(SDL_Point size) override;
  void SetSize(SDL_Point size) override;
  void Fill(const SDL_Rect& area, Colour colour) override;
  void Draw(const SDL_Rect& part, std::span<const Polygon> polygons, std::span<const SDL_Vertex> corners) override;
  Surface Read() override;
  void Cover(std::span<const SDL_Rect> parts, const DrawPiece& draw) override;
  size_t MostParts() const override { return 48; }
  void Show(std::span<const SDL_Rect> changed) override;
  bool WaitsForMonitor() const override { return false; }

 private:
  SDL_Window* window;
  Surface frame;
};
