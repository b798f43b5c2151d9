#include "characters.h"

#include <algorithm>

#include "drawing.h"
#include "svg.h"

namespace {

const std::vector<double> Densities = {0.25, 0.5, 1, 2};

// Holds every figure with its rim.
constexpr Rect Room{-240, -380, 480, 440};

// The pictures are called `path`/LAYER.
SheetPlan CharacterSheet(const std::string& path, const std::vector<Layer>& layers) {
  SheetPlan sheet{.name = path, .densities = Densities, .recipe = {}, .draw = {}};
  std::ranges::replace(sheet.name, '/', '-');
  for (const Layer& layer : layers) sheet.recipe += layer.name + layer.shapes;
  sheet.draw = [sheet, path, layers] {
    std::vector<BakedPicture> pictures;
    for (const Layer& layer : layers) {
      const std::string name = path + "/" + layer.name;
      const double density = Densities.back();
      const Bitmap paint = DrawSvg(layer.shapes, Room, density);
      pictures.push_back(Trimmed(name, paint, Room.Position(), density, sheet));
      pictures.push_back(Trimmed(name + "/rim", Rim(paint, density), Room.Position(), density, sheet));
    }
    return pictures;
  };
  return sheet;
}

SheetPlan ShadowSheet() {
  SheetPlan sheet{.name = "char-shadow", .densities = Densities, .recipe = FigureShadow(), .draw = {}};
  sheet.draw = [sheet] {
    const Bitmap shadow = DrawSvg(FigureShadow(), Room, Densities.back());
    return std::vector{Trimmed("char/shadow", shadow, Room.Position(), Densities.back(), sheet)};
  };
  return sheet;
}

}  // namespace

std::string FigureShadow() { return Text("<ellipse rx='58' ry='10' fill='", Ink, "' fill-opacity='.3'/>"); }

std::string SixDigits(const std::string& id) { return std::string(6 - std::min<size_t>(id.size(), 6), '0') + id; }

std::vector<SheetPlan> CharacterSheets(const Wardrobe& wardrobe, const Table& cast) {
  constexpr std::pair<const char*, Occasion> OtherLooks[] = {{"/mirrored", Occasion::Mirrored},
                                                             {"/entering", Occasion::Entering}};
  std::vector<SheetPlan> sheets, others;
  for (const TableRow& character : cast) {
    character.Leave({"name", "accent"});  // For whoever edits the table, and for effects.
    const std::string path = "char/" + SixDigits(character.Name());
    sheets.push_back(CharacterSheet(path, wardrobe.Dress(character)));
    for (const auto& [look, occasion] : OtherLooks) {
      SheetPlan other = CharacterSheet(path + look, wardrobe.Dress(character, occasion));
      if (other.recipe != sheets.back().recipe) others.push_back(std::move(other));
    }
  }
  std::ranges::move(others, std::back_inserter(sheets));
  sheets.push_back(ShadowSheet());
  return sheets;
}
