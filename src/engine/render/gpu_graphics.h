#pragma once

#include <vector>

#include "engine/render/graphics.h"

// Draws with the graphics card.
class GpuGraphics final : public Graphics {
 public:
  // Waits for the monitor if told to. Throws std::runtime_error when it cannot draw in this window.
  GpuGraphics(SDL_Window& window, bool isPaced);
  // The driver leaves everything to the processor, as on a screen far away.
  bool IsImitated() const;

  std::unique_ptr<Texture> MakeTexture(SDL_Point size) override;
  void SetSize(SDL_Point size) override;
  void Fill(const SDL_Rect& area, Colour colour) override;
  void Draw(const SDL_Rect& part, std::span<const Polygon> polygons, std::span<const SDL_Vertex> corners) override;
  Surface Read() override;
  void Cover(std::span<const SDL_Rect> parts, const DrawPiece& draw) override;
  size_t MostParts() const override { return 1; }
  void Show(std::span<const SDL_Rect> changed) override;
  bool WaitsForMonitor() const override { return isPaced; }

 private:
  // All have one texture, and their corners follow each other.
  void DrawAlike(const SDL_Rect& clip, std::span<const Polygon> polygons, std::span<const SDL_Vertex> corners);

  std::unique_ptr<SDL_Renderer, void (*)(SDL_Renderer*)> renderer;
  std::unique_ptr<SDL_Texture, void (*)(SDL_Texture*)> frame;
  SDL_Point size{}, room{};  // Of the frame, and of the texture that it lies in.
  bool isPaced;
  std::vector<int> triangles;
};
