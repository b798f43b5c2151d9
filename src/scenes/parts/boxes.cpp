#include "scenes/parts/boxes.h"

#include <cmath>

#include "core/dialogs/pop_up.h"
#include "engine/draw/sprite.h"
#include "engine/scene/node.h"
#include "scenes/parts/block.h"
#include "scenes/parts/buttons.h"
#include "scenes/parts/marks.h"
#include "scenes/parts/text.h"

namespace parts {

namespace {

// Stripes of two colours in turn. Both ends have the first one.
class Stripes : public Component {
 public:
  Stripes(const std::string& tile, const Rect& b) : picture(Pictures::Get().Find(tile)), box(b) {}

  void Draw(Painter& painter) override {
    constexpr float Outline = 3, InTile = 4;
    constexpr float Overlap = 1;  // Under the next tile, or a seam shows where they meet between two pixels.
    const float wanted = box.h * 0.8f;
    if (!picture) return;
    const int count = 2 * static_cast<int>(std::lround((box.w / wanted - 1) / 2)) + 1;
    const float tileWidth = box.w / static_cast<float>(count) * InTile;
    for (int done = 0; done < count; done += static_cast<int>(InTile)) {
      Rect tile{box.x + box.w * static_cast<float>(done) / static_cast<float>(count), box.y, tileWidth, box.h};
      if (static_cast<float>(count - done) > InTile) tile.w += Overlap;
      const float share = std::min(1.f, static_cast<float>(count - done) / InTile);
      painter.DrawBoxPart(*picture, tile, 0, share, false);
    }
    const float hem = box.h * 0.6f;
    painter.FillBox({box.x - Outline / 2, box.y, Outline, hem}, tint::Ink);
    painter.FillBox({box.x + box.w - Outline / 2, box.y, Outline, hem}, tint::Ink);
  }

 private:
  const Picture* picture;
  Rect box;
};

Node& AddWall(Node& parent, const BoxFields& fields, const std::string& picture, Colour colour = tint::White) {
  Node& node = AddBox(parent, BoxAt(fields.at, fields.size), picture, colour);
  node.Add<PointerTarget>();
  return node;
}

}  // namespace

Node& Panel(Node& parent, const BoxFields& fields) { return AddWall(parent, fields, "ui/panel"); }
Node& Paper(Node& parent, const BoxFields& fields) { return AddWall(parent, fields, "ui/paper"); }
Node& LeafCard(Node& parent, const BoxFields& fields) { return AddWall(parent, fields, "ui/leaf-card"); }

Node& Slate(Node& parent, const BoxFields& fields) {
  const char* picture = fields.size.y == 32 ? "ui/pill" : fields.size.y == 24 ? "ui/pill-s" : "ui/slate";
  return AddBox(parent, BoxAt(fields.at, fields.size), picture);
}

Node& Row(Node& parent, const RowFields& fields) {
  Node& node = AddWall(parent, {fields.at, fields.size}, "ui/row");
  constexpr float IconSize = 36, Margin = 12;
  const float face = fields.size.y - 4;
  const float textAt = fields.icon.empty() ? 2 * Margin : IconSize + 2 * Margin - 1;
  if (!fields.icon.empty()) Icon(node, {Margin, (face - IconSize) / 2}, IconSize, fields.icon);
  Text(node, {.at = {textAt, 0},
              .size = {fields.size.x - textAt - Margin, face},
              .text = fields.text,
              .style = Body(18, tint::Ink)});
  if (fields.onClick) Pressable(node, fields.onClick);
  return node;
}

Node& Awning(Node& parent, Paint colour, float height) {
  constexpr float Wider = 12;
  Node& node = parent.AddChild("awning");
  node.Add<Stripes>(std::string("scenery/awning_") + NameOf(colour),
                    Rect{-Wider, 0, parent.size.x + 2 * Wider, height});
  return node;
}

Node& Shade(Node& parent, Colour colour) {
  return AddWall(parent, {CanvasSize * -1, CanvasSize * 3}, "ui/white", colour);
}

Node& Dialog(Node& root, const DialogFields& fields) {
  const Vec2 size = fields.size;
  Node& dialog = root.AddChild("dialog");
  if (!fields.isShown) dialog.Hide();
  dialog.SetBox({(CanvasSize.x - size.x) / 2, (CanvasSize.y - size.y) / 2, size.x, size.y});
  PopUp& popUp = dialog.Add<PopUp>();

  if (fields.hasShade) Shade(dialog);
  AddBox(dialog, BoxAt({}, size), "ui/dialog");
  Awning(dialog, fields.awning).position = {0, -2};
  Text(dialog,
       {.at = {40, 36}, .size = {size.x - 80, 44}, .text = fields.title, .style = Aligned(Title(), Align::Centre)});
  if (fields.isClosable) {
    const Callback<> close = fields.onClose ? fields.onClose : Callback<>(Bind(popUp, &PopUp::Leave));
    CloseButton(dialog, {size.x - 28, 18}, close);
  }
  return dialog;
}

Node& Swatch(Node& parent, const Rect& box, Colour colour) {
  constexpr float Outline = 3;
  Node& node = AddBox(parent, box, "ui/round", tint::Ink);
  AddBox(node, {Outline, Outline, box.w - 2 * Outline, box.h - 2 * Outline}, "ui/round", colour);
  return node;
}

Node& LockCover(Node& item, float padlockSize, std::optional<float> padlockTop) {
  const Vec2 size = item.size;
  Node& cover = AddWall(item, {{}, size}, "ui/round", tint::Ink.WithAlpha(0.74f));
  const Vec2 centred = (size - Vec2{padlockSize, padlockSize}) * 0.5f;
  Icon(cover, {centred.x, padlockTop.value_or(centred.y)}, padlockSize, "icon/ui/lock");
  return cover;
}

Node& Ring(Node& parent) {
  constexpr float Outside = 7;
  Node& ring =
      AddBox(parent, {-Outside, -Outside, parent.size.x + 2 * Outside, parent.size.y + 2 * Outside}, "ui/ring");
  ring.Hide();
  return ring;
}

Node& Rule(Node& parent, Vec2 at, float width) {
  return AddBox(parent, {at.x, at.y, width, 2}, "ui/white", tint::Rule);
}

}  // namespace parts
