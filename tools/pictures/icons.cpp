#include "icons.h"

#include <algorithm>

#include "stickers.h"
#include "svg.h"

namespace {

constexpr double HeadScale = 0.62;

class IconDrawer {
 public:
  IconDrawer(const IconSets& icons, const Wardrobe& wardrobe, const Table& cast)
      : icons(icons), wardrobe(wardrobe), cast(cast), file(ReadAsOneRow("looks/icons.json")) {}

  std::vector<std::string> Groups() const {
    std::vector<std::string> groups = file[0].FieldNames();
    std::erase_if(groups, [](const auto& name) { return name == "grounds" || name == "badges" || name == "rarities"; });
    return groups;
  }
  std::vector<TableRow> Icons(const std::string& group) const { return file[0].Rows(group); }

  std::string Draw(const TableRow& icon) const {
    if (!icon.Has("ground")) return Symbol(icon, "icon", 124, 64, 64);
    std::string shapes = Medal(icon);
    if (icon.Has("head")) return shapes;
    shapes += WithInkLine(Symbol(icon, "icon", 78, 64, 61), 1.8);
    if (icon.Has("badge")) shapes += Badge(icon);
    return shapes;
  }

  // Of the character whose head stands for the thing.
  std::string Head(const TableRow& icon) const {
    if (!icon.Has("head")) return "";
    const std::string id = std::to_string(icon.Int("head"));
    const auto character = std::find_if(cast.begin(), cast.end(), [&](const auto& row) { return row.Name() == id; });
    if (character == cast.end()) {
      icon.Complain("head", "is " + id + ", which is not in the cast");
      return "";
    }
    return Text("<g transform='translate(64 106) scale(", HeadScale, ")'>", wardrobe.Head(*character), "</g>");
  }

  // A golden symbol on plum, in a golden frame.
  std::string Arcanum(const TableRow& icon) const {
    const auto frame = [](float inset, double radius, const char* colour) {
      const Rect rect{16 + inset, inset, 96 - 2 * inset, 128 - 2 * inset};
      return Text("<path d='", RoundedRect(rect, radius), "' fill='", colour, "'/>");
    };
    return Text(frame(0, 13, Ink), frame(3, 10, "#ffc02e"), frame(8, 6, Ink), frame(10, 4, "#55346f"),
                "<clipPath id='ground'>", frame(10, 4, "#000"), "</clipPath><path clip-path='url(#ground)' d='",
                Rays(64, 64, 100, 16), "' fill='#7b57a0' fill-opacity='.5'/>",
                WithInkLine("<g color='#ffe6a0'>" + Symbol(icon, "picture", 74, 64, 64) + "</g>", 2.2));
  }

 private:
  std::string Symbol(const TableRow& icon, const char* field, double size, double x, double y) const {
    const std::string name = icon.Text(field);
    if (!icons.Has(name)) {
      icon.Complain(field, "is \"" + name + "\", which is in no icon set");
      return "";
    }
    const Colouring colouring{icon.Double("hue", 0), icon.Double("sat", 1), "#ffffff"};
    return Text("<g transform='translate(", x, " ", y, ") rotate(", icon.Double("turn", 0), ") scale(", size / 128,
                ") translate(-64 -64)'",
                field == std::string("icon") ? " color='" + icon.Text("colour", "#fff") + "'" : "", ">",
                Recoloured(icons.Drawing(name), colouring), "</g>");
  }

  std::string Medal(const TableRow& icon) const {
    const std::string ground = icon.Text("ground");
    const TableRow grounds = file[0].Row("grounds");
    if (!grounds.Has(ground)) icon.Complain("ground", "is \"" + ground + "\", which is not among the grounds");
    const std::vector<std::string> colours = ReadColours(grounds, ground, 3);
    return Text(
        "<circle cx='64' cy='64' r='60' fill='", Ink, "'/>",
        Raised({.id = icon.Name() + "-medal", .path = Disc(64, 64, 55), .colours = colours, .light = 3.6, .lip = 6.6}));
  }

  std::string Badge(const TableRow& icon) const {
    const TableRow badge = file[0].Row("badges").Row(icon.Text("badge"));
    return Text("<g transform='translate(102 102) scale(", 25.0 / 60, ") translate(-64 -64)'>", Medal(badge),
                Symbol(badge, "icon", 78, 64, 61), "</g>");
  }

  const IconSets& icons;
  const Wardrobe& wardrobe;
  const Table& cast;
  Table file;
};

}  // namespace

std::vector<SheetPlan> IconSheets(const IconSets& icons, const Wardrobe& wardrobe, const Table& cast) {
  const IconDrawer drawer(icons, wardrobe, cast);
  std::vector<SheetPlan> sheets;
  for (const std::string& group : drawer.Groups()) {
    std::vector<Sticker> stickers;
    for (const TableRow& icon : drawer.Icons(group)) {
      icon.Leave({"name"});  // For whoever edits the table.
      const std::string name = "icon/" + group + "/" + icon.Name();
      stickers.push_back({name, drawer.Draw(icon), drawer.Head(icon), HeadScale});
      if (icon.Has("picture")) stickers.push_back({name + "/picture", drawer.Arcanum(icon), ""});
    }
    for (SheetPlan& sheet : StickerSheets("icons-" + group, {0.25, 0.5, 1, 2}, stickers))
      sheets.push_back(std::move(sheet));
  }
  return sheets;
}
