/*
 * Turns the rows of a parts table into sheets of buttons, panels and the like, planned first and
 * drawn later. PartSheets makes a PartDrawer for each sheet, which expands a row into plans: one
 * for each colour, with more for the states of a pressable part. A plan pairs a picture without
 * bitmaps with the SVG shapes to fill it. The plans' recipes are joined into the sheet's recipe,
 * from which BuildSheet tells whether anything changed; the bitmaps are made only when the sheet's
 * draw function is called.
 */
#include "parts.h"

#include <cmath>

#include "drawing.h"
#include "engine/tables/table.h"
#include "svg.h"

namespace {

// Pressed blocks keep this much of their lip.
constexpr double PressedLip = 2;

// The measures of a block, as its row gives them.
struct Block {
  explicit Block(const TableRow& row)
      : radius(row.Double("radius")),
        light(row.Double("light", 0)),
        lip(row.Double("lip", 0)),
        shadow(row.Double("shadow", 0)),
        outline(row.Double("outline", 3)),
        isOpenBelow(row.Bool("open", false)),
        isSquareBelow(isOpenBelow || row.Bool("squareBelow", false)) {}

  // The face sinks by what the lip loses, so its lower end stays where it was: a lip of 6 gives a
  // top of 4 and a lip of 2. The top has to be worked out before the lip is overwritten.
  void Press() {
    top = lip - PressedLip;
    lip = PressedLip;
    shadow = 0;
  }

  double radius, light, lip, shadow, outline;
  // Members are initialised in this order, and isSquareBelow reads isOpenBelow, so isOpenBelow
  // must stay first.
  bool isOpenBelow, isSquareBelow;
  double top = 0;
};

// From the back: shadow, outline, then the face with its light and lip.
std::string Shapes(const Block& block, Vec2 size, const std::vector<std::string>& colours) {
  const auto top = static_cast<float>(block.top), line = static_cast<float>(block.outline);
  const Rect outer{0, top, size.x, size.y - top};
  // An open block has no outline below, so its face runs to the lower edge. With a height of 40,
  // no top and a line of 3, the face covers 3 to 40 when open and 3 to 37 when closed.
  const Rect inner{line, top + line, size.x - 2 * line, size.y - top - (block.isOpenBelow ? 1 : 2) * line};
  const std::string shape = RoundedRect(outer, block.radius, block.isSquareBelow);
  // The inner curve loses the outline's width so that the ink stays equally thick round the
  // corners. An outline wider than the radius gives square corners.
  const std::string face = RoundedRect(inner, std::max(0.0, block.radius - block.outline), block.isSquareBelow);
  std::string shadow;
  if (block.shadow > 0)
    shadow =
        Text("<path d='", shape, "' transform='translate(0 ", block.shadow, ")' fill='", Ink, "' fill-opacity='.28'/>");
  const std::string outline = line > 0 ? Text("<path d='", shape, "' fill='", Ink, "'/>") : "";
  return Text(shadow, outline,
              Raised({.id = "face", .path = face, .colours = colours, .light = block.light, .lip = block.lip}));
}

// Moves each channel 8% of the way to 255, so 80 in hex, which is 128, becomes 138, or 8a. The
// colour must have six hex digits after its first character; stoi throws on others. The result
// cannot pass 255, which keeps both digit lookups in range.
std::string Whitened(const std::string& colour) {
  std::string result = "#";
  for (int i = 1; i <= 5; i += 2) {
    const int value = std::stoi(colour.substr(i, 2), nullptr, 16);
    const int whiter = static_cast<int>(std::lround(value + (255 - value) * 0.08));
    result += {"0123456789abcdef"[whiter / 16], "0123456789abcdef"[whiter % 16]};
  }
  return result;
}

// A picture that waits to be drawn.
struct Plan {
  BakedPicture picture;
  std::string shapes;

  // Must name everything that shapes the picture: a change that leaves the recipe alone does not
  // cause the sheet to be drawn again.
  std::string Recipe() const {
    std::string recipe = Text(picture.name, " ", picture.size.x, " ", picture.size.y, " ", picture.pivot.x, " ",
                              picture.pivot.y, shapes);
    if (picture.borders)
      for (const float border : *picture.borders) recipe += Text(" ", border);
    return recipe;
  }
};

class PartDrawer {
 public:
  PartDrawer(const TableRow& file, int grid) : palettes(file.Row("palettes")), grid(grid) {}

  // A row with a single colour keeps its plain name, while one with a list adds each colour to the
  // name. The grey disabled picture is shared by all colours of the list, so it is added once,
  // after them.
  std::vector<Plan> Draw(const TableRow& row) const {
    const std::string name = "ui/" + row.Name();
    if (!row.Has("colours")) return InOneColour(row, name, row.Text("colour", "white"));
    std::vector<Plan> plans;
    for (const std::string& colour : row.Texts("colours"))
      for (Plan& plan : InOneColour(row, name + "/" + colour, colour)) plans.push_back(std::move(plan));
    if (row.Bool("pressable", false)) plans.push_back(DrawBlock(row, name + "/disabled", Colours(row, "grey")));
    return plans;
  }

 private:
  std::vector<std::string> Colours(const TableRow& row, const std::string& name) const {
    const TableRow palette = palettes.Row(row.Text("palette", "blocks"));
    if (!palette.Has(name)) row.Complain("colour", "is \"" + name + "\", which is not in its palette");
    return ReadColours(palette, name, 3);
  }

  std::vector<Plan> InOneColour(const TableRow& row, const std::string& name, const std::string& colour) const {
    const std::vector<std::string> colours = Colours(row, colour);
    if (row.Has("svg")) return {DrawOwn(row, name, colours)};
    std::vector<Plan> plans = {DrawBlock(row, name, colours)};
    if (!row.Bool("pressable", false)) return plans;
    std::vector<std::string> lit;
    for (const std::string& each : colours) lit.push_back(Whitened(each));
    plans.push_back(DrawBlock(row, name + "/hover", lit));
    plans.push_back(DrawBlock(row, name + "/pressed", colours, true));
    return plans;
  }

  Plan DrawOwn(const TableRow& row, const std::string& name, const std::vector<std::string>& colours) const {
    std::string shapes = row.Text("svg");
    // The colours come in the order face, light, lip, which is also how they stand in the
    // palette's entry.
    Replace(shapes, "{face}", colours[0]);
    Replace(shapes, "{light}", colours[1]);
    Replace(shapes, "{lip}", colours[2]);
    Plan plan{{.name = name, .size = Size(row, "size"), .pivot = {}, .borders = {}, .bitmaps = {}}, shapes};
    if (row.Has("pivot")) plan.picture.pivot = Size(row, "pivot");
    if (row.Has("borders")) {
      std::vector<double> borders = row.Numbers("borders");
      // Borders left out count as 0 and surplus ones are dropped, so the four reads below stay in
      // range.
      borders.resize(4);
      plan.picture.borders = {Even(borders[0]), Even(borders[1]), Even(borders[2]), Even(borders[3]), 0};
    }
    return plan;
  }

  // Blocks stretch in their middle. Those with a `height` stretch only sideways, those with a `size` not at all.
  Plan DrawBlock(const TableRow& row, const std::string& name, const std::vector<std::string>& colours,
                 bool isPressed = false) const {
    Block block(row);
    // Read before Press sets the shadow to 0, so that a pressed block keeps the same room below as
    // the block at rest.
    const float below = Even(block.shadow);
    if (isPressed) block.Press();
    const float side = Even(block.radius);
    const float above = Even(block.top + block.radius + block.light);
    const float under = Even(block.radius + block.lip);

    // Two corners and one grid step between them to stretch. On a grid of 2 a radius of 11 is
    // rounded up to 12, which makes the width 26.
    Vec2 size{2 * side + grid, above + under + grid};
    // The fifth number is the shadow's room alone, which the fourth already includes.
    std::array<float, 5> borders = {side, above, side, under + below, below};
    if (row.Has("height")) {
      size = {2 * side + grid, row.Float("height")};
      borders = {side, 0, side, below, below};
    } else if (row.Has("size")) {
      size = Size(row, "size");
      borders = {0, 0, 0, below, below};
    }
    // Shapes gets the size without the shadow's room. The shadow is the outer shape moved down,
    // and the added height is where it shows.
    return {{.name = name, .size = {size.x, size.y + below}, .pivot = {}, .borders = borders, .bitmaps = {}},
            Shapes(block, size, colours)};
  }

  static Vec2 Size(const TableRow& row, const char* field) {
    std::vector<double> numbers = row.Numbers(field);
    numbers.resize(2, 8);
    return {static_cast<float>(numbers[0]), static_cast<float>(numbers[1])};
  }

  // Borders and sizes cover whole pixels at every density.
  float Even(double units) const { return static_cast<float>(std::ceil(units / grid) * grid); }

  TableRow palettes;
  int grid;
};

}  // namespace

std::vector<SheetPlan> PartSheets() {
  const Table file = ReadAsOneRow("looks/parts.json");
  std::vector<SheetPlan> sheets;
  for (const TableRow& group : file[0].Rows("sheets")) {
    SheetPlan sheet{.name = "ui-" + group.Name(), .densities = group.Numbers("densities"), .recipe = {}, .draw = {}};
    // BuildSheet reads the first and last density, so a sheet without any must not get that far.
    if (sheet.densities.empty()) continue;
    const PartDrawer drawer(file[0], sheet.Grid());
    std::vector<Plan> plans;
    for (const TableRow& part : group.Rows("parts"))
      for (Plan& plan : drawer.Draw(part)) plans.push_back(std::move(plan));
    for (const Plan& plan : plans) sheet.recipe += plan.Recipe();
    // Holds copies, because the local plans are gone by the time a worker of BuildSheets calls
    // this.
    sheet.draw = [plans, densities = sheet.densities] {
      std::vector<BakedPicture> pictures;
      for (const auto& [picture, shapes] : plans) {
        pictures.push_back(picture);
        pictures.back().bitmaps = DrawSharp(shapes, {0, 0, picture.size.x, picture.size.y}, densities);
      }
      return pictures;
    };
    sheets.push_back(std::move(sheet));
  }
  return sheets;
}
