#include "effects.h"

#include "drawing.h"
#include "engine/table.h"
#include "svg.h"

namespace {

constexpr Rect Box{0, 0, 128, 128};
constexpr double IconSize = 104;

struct Sprite {
  std::string name;
  std::string shapes;
  bool hasRim = false;
};

std::vector<Sprite> Sprites(const IconSets& icons, const TableRow& row) {
  const std::string name = "effect/" + row.Name();
  if (!row.Has("icon")) {
    std::vector<Sprite> sprites = {{name, row.Text("svg")}};
    if (row.Has("top")) sprites.push_back({name + "/top", row.Text("top")});
    return sprites;
  }
  const std::string icon = row.Text("icon");
  if (!icons.Has(icon)) {
    row.Complain("icon", "is \"" + icon + "\", which is in no icon set");
    return {};
  }
  const double margin = (128 - IconSize) / 2;
  return {{name,
           Text("<g transform='translate(", margin, " ", margin, ") scale(", IconSize / 128, ")' color='#fff'>",
                icons.Drawing(icon), "</g>"),
           true}};
}

Bitmap Render(const Sprite& sprite, double density) {
  Bitmap paint = DrawSvg(sprite.shapes, Box, density);
  if (!sprite.hasRim) return paint;
  Bitmap bitmap(paint.width, paint.height);
  Brush brush(bitmap);
  brush.DrawTinted(Rim(paint, density), 0, 0, Colour(0x2E1B3C));
  brush.Draw(paint, 0, 0);
  return bitmap;
}

SheetPlan EffectSheet(const std::string& name, const std::vector<double>& densities,
                      const std::vector<Sprite>& sprites) {
  SheetPlan sheet{.name = name, .densities = densities, .recipe = {}, .draw = {}};
  for (const Sprite& sprite : sprites) sheet.recipe += sprite.name + sprite.shapes;
  sheet.draw = [sprites, densities] {
    constexpr double fine = 2;
    std::vector<BakedPicture> pictures;
    for (const Sprite& sprite : sprites)
      pictures.push_back({.name = sprite.name,
                          .size = Box.Size(),
                          .pivot = Box.Centre(),
                          .borders = {},
                          .bitmaps = Halvings(Render(sprite, fine), fine, densities)});
    return pictures;
  };
  return sheet;
}

}  // namespace

std::vector<SheetPlan> EffectSheets(const IconSets& icons) {
  const Table file = ReadAsOneRow("looks/effects.json");
  std::vector<Sprite> small, large;
  for (const TableRow& row : file[0].Rows("sprites"))
    for (Sprite& sprite : Sprites(icons, row)) (row.Int("px", 128) > 128 ? large : small).push_back(std::move(sprite));
  return {EffectSheet("effects-small", {0.25, 0.5, 1}, small), EffectSheet("effects-large", {0.25, 0.5, 1, 2}, large)};
}
