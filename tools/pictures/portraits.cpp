/*
 * Puts each character together from its finished layers and draws it twice, on a card and as a
 * small picture of the head. PortraitSheets groups the cast by the first three digits of the id
 * and only notes where the layers lie. When a sheet is drawn, Assemble joins a character's layers
 * into one bitmap, which OnCard and Small then scale into their own areas. The layers' files are
 * read at that moment, so their sheets must have been built before. Positions are measured from
 * the feet, with y growing downwards, so a head has a negative y.
 */
#include "portraits.h"

#include <algorithm>
#include <cmath>
#include <map>

#include "characters.h"
#include "drawing.h"
#include "sheet_file.h"
#include "svg.h"

namespace {

const std::vector<double> Densities = {0.5, 1, 2};
// Layers are read and figures drawn at this density. It is part of the layers' file names, so
// their sheets must have been written at it too.
constexpr double Finest = 2;

constexpr Rect Card{0, 0, 200, 280};
constexpr Vec2 FeetOnCard{100, 202};
constexpr Vec2 RoomOnCard{154, 170};
constexpr float LargestScale = 0.78f;
// At 0 the feet would stay at their place on the card, at 1 the figure's box would be centred
// there. A box whose centre lies 20 to the right, at a scale of 0.5, moves the feet 6 to the left.
constexpr float ShareOfCentring = 0.6f;

constexpr Rect Thumbnail{-50, -50, 100, 100};

// Where to find a character's layers.
struct Puppet {
  std::string id;
  float scale = 1;
  std::filesystem::path file;
  std::vector<Placed> layers;
};

// A whole figure at rest; `corner` is its upper left corner, seen from the feet.
struct Figure {
  Bitmap bitmap;
  Vec2 corner;
  Rect box;
  float headTop = 0;  // Some have no head of their own: theirs is the top of all.
};

// The place says where the layer lies in its sheet, so only its width and height count here; the
// pivot gives the position seen from the feet.
Rect BoxOf(const Placed& layer) { return {-layer.pivot.x, -layer.pivot.y, layer.place.w, layer.place.h}; }

Rect Around(Rect a, Rect b) {
  const float left = std::min(a.x, b.x), top = std::min(a.y, b.y);
  return {left, top, std::max(a.x + a.w, b.x + b.w) - left, std::max(a.y + a.h, b.y + b.h) - top};
}

Figure Assemble(const Puppet& puppet) {
  Figure figure;
  for (const Placed& layer : puppet.layers) figure.box = Around(figure.box, BoxOf(layer));
  figure.headTop = figure.box.y;
  for (const Placed& layer : puppet.layers)
    if (layer.name.ends_with("/head")) figure.headTop = BoxOf(layer).y;
  const auto pixels = [](float units) { return static_cast<int>(std::lround(units * Finest)); };
  const Bitmap sheet = ReadQoi(puppet.file);
  figure.corner = figure.box.Position();
  figure.bitmap = Bitmap(pixels(figure.box.w), pixels(figure.box.h));
  Brush brush(figure.bitmap);
  // Rims go first, all of them, so that no layer's rim covers a neighbouring layer. Within each
  // pass the layers keep their order.
  for (const bool isRim : {true, false}) {
    for (const Placed& layer : puppet.layers) {
      if (layer.name.ends_with("/rim") != isRim) continue;
      const Rect& place = layer.place;
      const Bitmap bitmap = Cut(sheet, {pixels(place.x), pixels(place.y), pixels(place.w), pixels(place.h)});
      const Vec2 at = BoxOf(layer).Position() - figure.corner;
      if (isRim)
        brush.DrawTinted(bitmap, pixels(at.x), pixels(at.y), Colour(0x2E1B3C));
      else
        brush.Draw(bitmap, pixels(at.x), pixels(at.y));
    }
  }
  return figure;
}

// Draws the figure into an area, its feet at 0,0 of that area or where `feet` says.
Bitmap Draw(const Figure& figure, Rect area, Vec2 feet, float scale, const std::string& behind) {
  Bitmap bitmap = DrawSvg(behind, area, Finest);
  Brush brush(bitmap);
  // Moves before it scales, so the feet's place on the area is not scaled along with the figure.
  // Feet at 100, 202 on the card land on pixel 200, 404.
  cairo_translate(brush, (feet.x - area.x) * Finest, (feet.y - area.y) * Finest);
  cairo_scale(brush, scale, scale);
  brush.Draw(figure.bitmap, figure.corner.x * Finest, figure.corner.y * Finest);
  return bitmap;
}

BakedPicture OnCard(const Puppet& puppet, const Figure& figure, const SheetPlan& sheet) {
  const Rect& box = figure.box;
  // A box of 220 by 200 allows 0.7 across and 0.85 upwards, so it gets 0.7. Small figures stop at
  // the largest scale instead of filling the room.
  const float scale = std::min({LargestScale, RoomOnCard.x / box.w, RoomOnCard.y / box.h});
  const Vec2 feet = FeetOnCard - Vec2{box.Centre().x * scale * ShareOfCentring, 0};
  const std::string shadow = Text("<g transform='translate(", feet.x, " ", feet.y, ") scale(", scale * puppet.scale,
                                  ")'>", FigureShadow(), "</g>");
  const Bitmap bitmap = Draw(figure, Card, feet, scale, shadow);
  return Trimmed("charactervisual/cardform/card_" + puppet.id, bitmap, Card.Position() - FeetOnCard, Finest, sheet);
}

// A square round the head.
BakedPicture Small(const Puppet& puppet, const Figure& figure) {
  const float top = figure.headTop - 6;
  // The square reaches from just above the head down to 72 scaled units above the feet, but is
  // never smaller than 132. With a scale of 1 and a head top of -210, top is -216 and the side
  // 144.
  const float side = std::max(132.0f, -72 * puppet.scale - top);
  const float scale = Thumbnail.w / side;
  const Vec2 centre{4, top + side / 2};
  return {.name = "charactervisual/thumbnail/thumb_" + puppet.id,
          .size = Thumbnail.Size(),
          .pivot = Thumbnail.Size() * 0.5f,
          .borders = {},
          .bitmaps = Halvings(Draw(figure, Thumbnail, centre * -scale, scale, ""), Finest, Densities)};
}

}  // namespace

std::vector<SheetPlan> PortraitSheets(const Table& cast, const std::vector<SheetPlan>& layers,
                                      const std::vector<std::string>& lines, const std::filesystem::path& folder) {
  std::map<std::string, SheetPlan> sheets;
  std::map<std::string, std::vector<Puppet>> sets;
  for (size_t i = 0; i < cast.size(); ++i) {
    // BuildSheets leaves the lines of a sheet that failed empty; such a character gets no
    // pictures. Both layers and lines are read by the cast's index, so they need an entry for each
    // row.
    if (lines[i].empty()) continue;
    const std::string id = SixDigits(cast[i].Name());
    const std::string set = "cards-" + id.substr(0, 3);
    // The layers' recipes stand in for their pictures: when one changes, the whole card set is
    // drawn again.
    sheets[set].recipe += layers[i].recipe;
    sets[set].push_back(
        {id, cast[i].Float("scale"), folder / SheetFile(layers[i].name, Finest), PlacedPictures(lines[i])});
  }
  std::vector<SheetPlan> all;
  for (auto& [name, sheet] : sheets) {
    sheet.name = name;
    sheet.densities = Densities;
    // The sheet is copied into its own draw function for Trimmed, so its name and densities have
    // to be set above this line.
    sheet.draw = [puppets = sets[name], sheet = sheet] {
      std::vector<BakedPicture> pictures;
      for (const Puppet& puppet : puppets) {
        const Figure figure = Assemble(puppet);
        pictures.push_back(OnCard(puppet, figure, sheet));
        pictures.push_back(Small(puppet, figure));
      }
      return pictures;
    };
    all.push_back(sheet);
  }
  return all;
}
