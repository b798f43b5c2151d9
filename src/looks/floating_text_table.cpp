#include "looks/floating_text_table.h"

#include "looks/effect_fields.h"

using namespace effect_fields;

namespace {

constexpr Limits TextSizes{.least = 0, .most = 200};

FloatingTextLook ReadLook(const TableRow& row, FloatingTextLook look,
                          const std::map<std::string, TextMotion>& motions) {
  look.size = row.Float("size", TextSizes, look.size);
  look.colour = row.Colour("colour", look.colour);
  if (row.Has("outline")) look.outline = row.Colour("outline");
  if (row.Has("widest")) look.widest = row.Float("widest", Sizes);
  if (row.Has("burst")) look.burst = row.Colour("burst");
  if (!row.Has("motion")) return look;
  const std::string motion = row.Text("motion");
  look.isNotice = motion == "notice";
  if (const auto found = motions.find(motion); found != motions.end()) {
    look.motion = &found->second;
  } else {
    row.Complain("motion", "names an unknown motion");
  }
  return look;
}

struct FloatingTexts {
  std::map<std::string, TextMotion> motions;
  std::map<int, FloatingTextRow> rows;

  FloatingTexts();
};

FloatingTexts::FloatingTexts() {
  const Table table = ReadAsOneRow("looks/effects.json");
  for (const TableRow& row : table[0].Rows("motions")) {
    motions[row.Name()] = {.at = row.Point("at", Vec2()),
                           .life = row.Float("life", Durations),
                           .scale = Floats(row, "scale", Factors),
                           .rise = Floats(row, "rise", Amounts),
                           .alpha = Floats(row, "alpha", Factors)};
  }
  for (const TableRow& row : table[0].Rows("texts")) {
    FloatingTextRow& text = rows[row.Int("id")];
    row.Leave({"name"});  // For whoever edits the table.
    text.text = row.Text("text", "");
    text.icons = Sprites(row, "icon");
    text.normal = ReadLook(row, {}, motions);
    text.critical = row.Has("critical") ? ReadLook(row.Row("critical"), text.normal, motions) : text.normal;
    text.blocked = row.Has("blocked") ? ReadLook(row.Row("blocked"), text.normal, motions) : text.normal;
  }
}

}  // namespace

const FloatingTextRow& FloatingTextRow::Find(int id) {
  static const FloatingTexts texts;
  return FindRow(texts.rows, id, "text");
}
