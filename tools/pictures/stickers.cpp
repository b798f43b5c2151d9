/*
 * Cuts a list of stickers into sheets of at most 28 and gives each sheet a recipe and a function
 * that draws it. Nothing is drawn until that function is called. It then renders each sticker
 * once, at the finest density, and derives the bitmaps for the sheet's densities from that one.
 */
#include "stickers.h"

#include <algorithm>

#include "drawing.h"
#include "svg.h"

namespace {

constexpr Rect Box{0, 0, 128, 128};
constexpr double Finest = 2;
constexpr size_t LargestSheet = 28;

Bitmap Render(const Sticker& sticker) {
  Bitmap bitmap = DrawSvg(sticker.shapes, Box, Finest);
  if (sticker.rimmed.empty()) return bitmap;
  const Bitmap over = DrawSvg(sticker.rimmed, Box, Finest);
  Brush brush(bitmap);
  // The rim goes down before the drawing it belongs to, which then covers whatever part of the rim
  // lies beneath it.
  brush.DrawTinted(Rim(over, Finest * sticker.rimScale), 0, 0, Colour(0x2E1B3C));
  brush.Draw(over, 0, 0);
  return bitmap;
}

SheetPlan StickerSheet(const std::string& name, const std::vector<double>& densities,
                       const std::vector<Sticker>& stickers) {
  SheetPlan sheet{.name = name, .densities = densities, .recipe = {}, .draw = {}};
  for (const Sticker& sticker : stickers)
    sheet.recipe += Text(sticker.name, sticker.shapes, sticker.rimmed, sticker.rimScale);
  // Captures copies, because the function runs after this one has returned.
  sheet.draw = [densities, stickers] {
    std::vector<BakedPicture> pictures;
    for (const Sticker& sticker : stickers)
      pictures.push_back({.name = sticker.name,
                          .size = Box.Size(),
                          .pivot = Box.Centre(),
                          .borders = {},
                          .bitmaps = Halvings(Render(sticker), Finest, densities)});
    return pictures;
  };
  return sheet;
}

}  // namespace

std::vector<SheetPlan> StickerSheets(const std::string& name, const std::vector<double>& densities,
                                     const std::vector<Sticker>& stickers) {
  std::vector<SheetPlan> sheets;
  for (auto next = stickers.begin(); next != stickers.end();) {
    // For example, 60 stickers make sheets of 28, 28 and 4, numbered from 1. An empty list makes
    // none.
    const auto end = next + std::min<std::ptrdiff_t>(LargestSheet, stickers.end() - next);
    sheets.push_back(StickerSheet(Text(name, "-", sheets.size() + 1), densities, {next, end}));
    next = end;
  }
  return sheets;
}
