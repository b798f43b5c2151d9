#include "effects.h"

#include "engine/tables/table.h"
#include "stickers.h"
#include "svg.h"

namespace {

constexpr double IconSize = 104;

std::vector<Sticker> Sprites(const IconSets& icons, const TableRow& row) {
  const std::string name = "effect/" + row.Name();
  if (!row.Has("icon")) {
    std::vector<Sticker> sprites = {{name, row.Text("svg"), ""}};
    if (row.Has("top")) sprites.push_back({name + "/top", row.Text("top"), ""});
    return sprites;
  }
  const std::string icon = row.Text("icon");
  if (!icons.Has(icon)) {
    row.Complain("icon", "is \"" + icon + "\", which is in no icon set");
    return {};
  }
  const double margin = (128 - IconSize) / 2;
  return {{name, "",
           Text("<g transform='translate(", margin, " ", margin, ") scale(", IconSize / 128, ")' color='#fff'>",
                icons.Drawing(icon), "</g>")}};
}

}  // namespace

std::vector<SheetPlan> EffectSheets(const IconSets& icons) {
  const Table file = ReadAsOneRow("looks/effects.json");
  std::vector<Sticker> small, large;
  for (const TableRow& row : file[0].Rows("sprites"))
    for (Sticker& sprite : Sprites(icons, row)) (row.Int("px", 128) > 128 ? large : small).push_back(std::move(sprite));

  std::vector<SheetPlan> sheets = StickerSheets("effects", {0.25, 0.5, 1}, small);
  for (SheetPlan& sheet : StickerSheets("effects-large", {0.25, 0.5, 1, 2}, large)) sheets.push_back(std::move(sheet));
  return sheets;
}
