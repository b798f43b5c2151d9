#pragma once

#include <vector>

#include "engine/draw/draw_list.h"
#include "engine/draw/painter.h"
#include "engine/draw/textures.h"
#include "engine/render/batch.h"
#include "engine/text/text_painter.h"

// The painter of the screen and of pictures in files.
class CanvasPainter final : public Painter {
 public:
  CanvasPainter() : textures(atlas), texts(atlas, batch) {}

  // Pictures can be loaded before.
  void Open(Graphics& g);
  // Pictures and letters are loaded anew.
  void Reload();
  // Prepares a frame with all of the list. `canvas` is where the canvas lies on the screen, in pixels.
  void DrawAll(const std::vector<DrawItem>& items, const SDL_Rect& canvas);
  // The parts that would look different from the frame before, at most so many.
  std::vector<SDL_Rect> Changed(size_t mostParts) const { return batch.Changed(mostParts); }
  void Show(const SDL_Rect& part) const { batch.Show(*graphics, part); }

  void DrawPicture(const Picture& picture, const Transform& place, const PictureLook& look) override;
  void DrawBox(const Picture& picture, const Rect& box, const PictureLook& look) override;
  void DrawBoxPart(const Picture& picture, const Rect& box, float from, float to, bool isRadial,
                   const PictureLook& look) override;
  void FillBox(const Rect& box, Colour colour) override;
  void DrawText(const std::string& text, const Rect& box, const TextStyle& style) override;

  // While set, everything is drawn at its best, even if it takes a while to load.
  void SetPatient(bool isPatient) { textures.isPatient = isPatient; }

  // A line that keeps what lies clockwise of it; two of them cut out a part of a picture.
  struct Ray {
    Vec2 start, along;
  };
  using Wedge = std::array<Ray, 2>;

 private:
  // A piece of a picture: where it is drawn in the node's space, and which part of the picture it is.
  struct Piece {
    Rect box;
    Rect part;
  };

  void Clip(const Rect& clip, const Transform& canvasToPixels);
  float PixelsPerUnit(const Transform& transform) const;
  // Calls `draw(texture, part of the texture, colour)` once for every layer that the look needs.
  template <class F>
  void ForEachLayer(const Picture& picture, const PictureLook& look, float pixelsPerUnit, F draw);
  void SplitBox(const Picture& picture, const Rect& box, bool isFlipped);
  void SplitAtBorders(const Picture& picture, const Rect& box, float soft);
  bool IsUpright() const { return toPixels.b == 0 && toPixels.c == 0; }
  std::array<Vec2, 4> Corners(const Rect& box) const;
  void AddCut(Texture* texture, const Piece& piece, const Rect& whole, SDL_Color colour, const Wedge& wedge);

  Graphics* graphics = nullptr;
  TextureAtlas atlas;
  Batch batch;
  Textures textures;
  TextPainter texts;
  Transform toPixels;  // From the node's space.
  float alpha = 1;
  Rect clip;
  std::vector<Piece> pieces;
};
