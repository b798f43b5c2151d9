#include "scenes/tutorial/story.h"

#include "core/dialogs/pop_up.h"
#include "core/texts/text_names.h"
#include "core/texts/text_sections.h"
#include "core/ui/layers.h"
#include "engine/draw/picture_names.h"
#include "engine/tables/table.h"
#include "records/ids/card_ids.h"
#include "scenes/parts/block.h"
#include "scenes/parts/parts.h"
#include "scenes/shell/backdrop.h"
#include "tutorials/backstory.h"
#include "tutorials/read_on_area.h"

namespace {

constexpr Colour Ground{0x3A1D55};
constexpr float Rim = 8;
constexpr Limits ScaleLimits{.least = 0.1, .most = 10};

void AddCaption(Node& picture, const TableRow& row) {
  std::vector<double> box = row.Numbers("caption", {.least = 0, .most = CanvasSize.x});  // Left, top and width.
  if (box.size() != 3) return row.Complain("caption", "needs three numbers");
  Node& strip = parts::Paper(picture, {.at = {static_cast<float>(box[0]), static_cast<float>(box[1])},
                                       .size = {static_cast<float>(box[2]), 46}});
  parts::Text(strip, {.size = strip.size - Vec2{0, 3},
                      .text = WxLocalization::Tutorial + TextNames(WxLocalization::Tutorial).Read(row, "text"),
                      .style = parts::Aligned(parts::Body(18, tint::Ink), Align::Centre)});
}

void AddPicture(Node& parent, const TableRow& row) {
  const Vec2 size = row.Point("size"), rim{Rim, Rim};
  Node& frame = parts::Swatch(parent, parts::BoxAt(row.Point("at") - rim, size + rim * 2), Colour(0xFFFDF6));
  Node& view = parts::View(frame, {.at = rim,
                                   .size = size,
                                   .scenery = "scenery/lawn",
                                   .shift = row.Point("shift"),
                                   .scale = row.Float("scale", ScaleLimits)});
  const Node& ground = *view.Children().front();
  parts::Scenery(view, PictureNames().Read(row, "scenery"), parts::BoxAt(ground.position, ground.size));
  for (const TableRow& who : row.Rows("cast")) {
    parts::Standing(view, {who.Enum<CardId>("card"), who.Point("at"), who.Float("scale", ScaleLimits),
                           who.Bool("isMirrored", false)});
  }
  for (const TableRow& thing : row.Rows("things")) {
    parts::Icon(view, thing.Point("at"), thing.Float("size", {.least = 1, .most = CanvasSize.y}),
                PictureNames().Read(thing, "icon"));
  }
  AddCaption(view, row);
  frame.Add<PopUp>();
}

// A sheet's first picture brings the ground that covers the sheet before it.
void LoadSheet(Node& parent, const std::string& sheet) {
  bool isFirst = true;
  for (const TableRow& row : ReadTable(sheet + ".json", "text")) {
    Node& page = parent.AddChild("story picture");
    page.Hide();
    if (std::exchange(isFirst, false)) parts::AddBox(page, {0, 0, CanvasSize.x, 620}, "ui/white", Ground);
    AddPicture(page, row);
  }
}

}  // namespace

Backstory& AddStory(Node& parent) {
  Node& holder = parent.AddChild("story");
  auto& story = holder.Add<Backstory>(LoadSheet);
  Node& canvas = holder.AddChild("canvas");
  canvas.Lift(layer::Story);
  canvas.Hide();
  story.refCanvas = canvas;
  Node& ground = parts::Shade(canvas, Ground);
  ground.Add<ReadOnArea>(Bind(story, &Backstory::ReadOn));
  Node& buttons = ground.AddChild("buttons");
  buttons.position = ground.position * -1;
  story.refGround = ground;
  story.panelParent = canvas.AddChild("pictures");
  parts::Button(buttons, {.at = {40, 634},
                          .size = {130, 48},
                          .text = "Tutorial/skip",
                          .colour = Paint::Plum,
                          .onClick = Bind(story, &Backstory::Endgame)});
  story.refNext =
      parts::Button(
          buttons,
          {.at = {1020, 626}, .size = {220, 68}, .text = "Tutorial/next", .onClick = Bind(story, &Backstory::Next)})
          .node;
  story.refWhiteEverything = parts::Shade(canvas, Colour(0xFFF3DA));
  story.refWhiteEverything->Hide();
  return story;
}
