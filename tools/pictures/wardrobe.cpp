/*
 * Builds the SVG layers of a character from its table row and the lists of the wardrobe file. For
 * each request a short-lived Fitting looks up the named shape and parts, fills in the outfit and
 * colours, and places each part by its grip on an anchor of the shape. Dress collects the layers,
 * drops the empty ones and scales the rest, while Head returns the head alone. Names that are not
 * found are complained of on the row and leave a gap or a default, so that the rest is still
 * drawn.
 */
#include "wardrobe.h"

#include <optional>

#include "svg.h"

namespace {

constexpr double InkWidth = 1.1;

// A missing field gives the fallback. A list that is too short is filled up with 0, one that is
// too long is cut.
Vec2 Point(const TableRow& row, const char* field, Vec2 fallback = {}) {
  if (!row.Has(field)) return fallback;
  std::vector<double> numbers = row.Numbers(field);
  numbers.resize(2);
  return {static_cast<float>(numbers[0]), static_cast<float>(numbers[1])};
}

// One character in front of the mirror.
class Fitting {
 public:
  // Holds references only, so the tables and icons must outlive it. The shape is found by Find,
  // which already reads the tables, the occasion and `entersWithout`, so those members have to be
  // declared before `shape`. A character without a known shape gets the human one.
  Fitting(const IconSets& icons, const TableRow& wardrobe, const TableRow& character, double scale, Occasion occasion)
      : icons(icons),
        wardrobe(wardrobe),
        character(character),
        scale(scale),
        occasion(occasion),
        entersWithout(character.Text("entersWithout", "")),
        colours(ReadColours(character, "colours", 4)),
        shape(Find("shapes", "shape").value_or(wardrobe.Row("shapes").Row("human"))) {
    shape.Leave({"shoulder"});  // Where the game turns the arms.
    if (!entersWithout.empty() && !character.Has(entersWithout)) {
      character.Complain("entersWithout", "names \"" + entersWithout + "\", which it never has");
    }
  }

  std::string Back() const { return Part("back", Point(shape, "back")); }
  // Built like the main arm and then mirrored at x = 0. An empty arm stays an empty string, so
  // that Dress can drop the layer.
  std::string Off() const {
    const std::string arm = Arm("off");
    return arm.empty() ? "" : Text("<g transform='scale(-1 1)'>", arm, "</g>");
  }
  std::string Body() const { return Painted(shape.Text("body")) + Part("front", Point(shape, "front")); }
  std::string Head() const { return HeadAt(Point(shape, "neck")); }
  // All three hang on the same anchor: the face covers the head, and the hat covers both.
  std::string HeadAt(Vec2 neck) const { return Part("head", neck) + Part("face", neck) + Part("hat", neck); }
  std::string MainArm() const { return Arm("item"); }

 private:
  // The fist is painted last, so that it lies over the thing held. A part marked `bare` does
  // without it.
  std::string Arm(const char* thing) const {
    const std::optional<TableRow> part = Find("parts", thing);
    const bool isBare = part && part->Bool("bare", false);
    const std::string fist = isBare ? "" : Painted(shape.Text("fist", ""));
    return Painted(shape.Text("arm", "")) + Part(thing, Point(shape, "hand")) + fist;
  }

  // What the character's field names in one of the wardrobe's lists.
  std::optional<TableRow> Find(const char* list, const char* field) const {
    const std::string name = character.Text(field, "");
    // An empty field is no mistake and brings no complaint. During an entrance the withheld thing
    // counts as empty too.
    if (name.empty() || (occasion == Occasion::Entering && entersWithout == field)) return {};
    const TableRow rows = wardrobe.Row(list);
    if (rows.Has(name)) return rows.Row(name);
    character.Complain(field, "is \"" + name + "\", which is not among the wardrobe's " + list);
    return {};
  }

  // The outfit goes in before the colours, so that marks such as {1} inside it are filled as well.
  std::string Painted(std::string shapes) const {
    const std::string outfit = character.Text("outfit", "");
    Replace(shapes, "{outfit}", outfit.empty() ? "" : wardrobe.Row("outfits").Text(outfit));
    for (size_t i = 0; i < colours.size(); ++i) Replace(shapes, Text("{", i + 1, "}"), colours[i]);
    return shapes;
  }

  std::string Part(const char* field, Vec2 anchor) const {
    const std::optional<TableRow> found = Find("parts", field);
    if (!found) return "";
    const TableRow& part = *found;
    const double size = part.Double("size", 128) / 128;
    const Vec2 grip = Point(part, "grip", {64, 64});
    const bool isLegible = part.Bool("legible", false);
    // Off mirrors its arm once, and a mirrored character is mirrored as a whole. One of the two
    // turns writing round, both together cancel out. So a legible thing in the off hand is flipped
    // usually, but not when the character is mirrored.
    const bool isSeenMirrored = (occasion == Occasion::Mirrored) != (field == std::string_view("off"));
    const bool isFlipped = part.Bool("flip", false) != (isLegible && isSeenMirrored);
    Colouring colouring{part.Double("hue", 0), part.Double("sat", 1), part.Text("wash", "#ffffff")};
    // Has to be checked before Recoloured, which parses the digits.
    if (!IsColour(colouring.wash)) {
      part.Complain("wash", "is no colour like \"#2e1b3c\"");
      colouring.wash = "#ffffff";
    }

    std::string shapes = Recoloured(Drawing(part), colouring);
    // The clip lies inside the transform below, so the cut is measured in the drawing's own units
    // and moves with it.
    if (const std::string cut = part.Text("cut", ""); !cut.empty())
      shapes = Text("<clipPath id='cut-", cut, "'><path d='", wardrobe.Row("cuts").Text(cut),
                    "'/></clipPath><g clip-path='url(#cut-", cut, ")'>", shapes, "</g>");
    // Transforms apply from right to left: the grip moves to 0,0, is scaled and turned there, and
    // lands on the anchor, so flipping or turning never shifts it. With grip 64,64, size 64, no
    // angle and anchor 10,-40, the point 128,64 becomes 64,0, then 32,0, then 42,-40.
    shapes = Text("<g transform='translate(", anchor.x, " ", anchor.y, ") rotate(", part.Double("angle", 0), ") scale(",
                  isFlipped ? -size : size, " ", size, ") translate(", -grip.x, " ", -grip.y, ")' color='",
                  part.Text("colour", "#fff"), "'>", shapes, "</g>");
    // Dress enlarges everything by `scale` later, so the width is divided by it here: at scale 2 a
    // line of 0.55 ends up 1.1 wide.
    return part.Bool("flat", false) ? shapes : WithInkLine(shapes, InkWidth / scale, part.Text("backing", ""));
  }

  // An icon that begins with "own:" comes from the wardrobe's drawings, any other from the icon
  // sets. An unknown one draws nothing.
  std::string Drawing(const TableRow& part) const {
    const std::string icon = part.Text("icon");
    if (icon.starts_with("own:")) return wardrobe.Row("drawings").Text(icon.substr(4));
    if (icons.Has(icon)) return icons.Drawing(icon);
    part.Complain("icon", "is \"" + icon + "\", which is in no icon set");
    return "";
  }

  const IconSets& icons;
  const TableRow& wardrobe;
  const TableRow& character;
  double scale;
  Occasion occasion;
  std::string entersWithout;  // One of the character's fields.
  std::vector<std::string> colours;
  TableRow shape;
};

}  // namespace

Wardrobe::Wardrobe(const IconSets& icons) : icons(icons), file(ReadAsOneRow("looks/wardrobe.json")) {
  for (const std::string& list : file[0].FieldNames()) file[0].Row(list).LeaveRest();  // What nobody wears just now.
}

std::vector<Layer> Wardrobe::Dress(const TableRow& character, Occasion occasion) const {
  // A scale of 0 or less becomes 1, since the ink width is divided by it.
  const double wanted = character.Double("scale");
  const double scale = wanted > 0 ? wanted : 1;
  const Fitting fitting(icons, file[0], character, scale, occasion);
  std::vector<Layer> layers = {{"back", fitting.Back()},
                               {"off", fitting.Off()},
                               {"body", fitting.Body()},
                               {"head", fitting.Head()},
                               {"arm", fitting.MainArm()}};
  // Must come before the scaling, because a layer wrapped in a group is never empty.
  std::erase_if(layers, [](const Layer& layer) { return layer.shapes.empty(); });
  for (Layer& layer : layers) layer.shapes = Text("<g transform='scale(", scale, ")'>", layer.shapes, "</g>");
  return layers;
}

std::string Wardrobe::Head(const TableRow& character) const {
  return Fitting(icons, file[0], character, 1, Occasion::Usual).HeadAt({});
}
