#include "scenes/parts/buttons.h"

#include <cmath>

#include "core/dialogs/click_guard.h"
#include "engine/scene/node.h"
#include "scenes/parts/block.h"
#include "scenes/parts/marks.h"
#include "scenes/parts/text.h"

namespace parts {

namespace {

::Button& AddButton(Node& parent, const Rect& box, const ButtonShape& shape, Paint colour, const Callback<>& onClick,
                    AudioId sound = AudioId::SFX_GenericButtonPress) {
  Node& node = parent.AddChild("button");
  node.SetBox(box);
  ::Button& button = node.Add<::Button>(LookOf(shape, colour));
  // What stands on it is centred on the face, above the lip.
  button.Content().size = {box.w, box.h - shape.lip};
  if (onClick) button.Clicked.Add(onClick);
  SoundWith(button, sound);
  return button;
}

}  // namespace

::Button& Button(Node& parent, const ButtonFields& fields) {
  const ButtonShape shape = ShapeFor(fields.size.y);
  ::Button& button =
      AddButton(parent, BoxAt(fields.at, fields.size), shape, fields.colour, fields.onClick, fields.sound);
  if (fields.colour == Paint::Sun) button.node.Add<Costly>();
  Node& content = button.Content();
  const float textSize = fields.textSize > 0 ? fields.textSize : shape.textSize;
  constexpr float Margin = 8;
  if (fields.icon.empty()) {
    Text(content, {.at = {Margin, 0},
                   .size = content.size - Vec2{2 * Margin, 0},
                   .text = fields.text,
                   .style = OnFace(textSize)});
  } else {
    IconText(content, {.at = {Margin, 0},
                       .size = content.size - Vec2{2 * Margin, 0},
                       .icon = fields.icon,
                       .text = fields.text,
                       .style = OnFace(textSize)});
  }
  GreyWith(button);
  return button;
}

void Answers(Node& parent, const AnswersFields& fields) {
  Button(parent, {.at = fields.at,
                  .size = {148, 68},
                  .text = fields.leave,
                  .colour = Paint::Coral,
                  .onClick = fields.onLeave,
                  .textSize = 22});
  Button(parent, {.at = fields.at + Vec2{160, 0},
                  .size = {264, 68},
                  .text = fields.goOn,
                  .icon = fields.icon,
                  .colour = fields.colour,
                  .onClick = fields.onGoOn});
}

PriceButtonParts PriceButton(Node& parent, const PriceButtonFields& fields) {
  const ButtonShape shape = ShapeFor(fields.size.y);
  ::Button& button = AddButton(parent, BoxAt(fields.at, fields.size), shape, fields.colour, fields.onClick);
  button.node.Add<Costly>();
  Node& content = button.Content();
  const Vec2 well{fields.priceWidth, 32};
  const float margin = (content.size.y - well.y) / 2 + 5, textAt = margin + 7;
  const Vec2 at{content.size.x - well.x - margin, (content.size.y - well.y) / 2 + 1};
  Text(content, {.at = {textAt, 0},
                 .size = {at.x - textAt - 6, content.size.y},
                 .text = fields.text,
                 .style = Aligned(OnFace(shape.textSize), Align::Left)});
  Label& price = Price(content, {.at = at, .size = well, .icon = fields.icon, .text = fields.price});
  GreyWith(button);
  return {button, price};
}

namespace {

::Button& AddIconButton(Node& parent, const IconButtonFields& fields, float iconSize) {
  const ButtonShape shape{"ui/icon-button", 5, 0};
  ::Button& button = AddButton(parent, {fields.at.x, fields.at.y, fields.size, fields.size}, shape, fields.colour,
                               fields.onClick, fields.sound);
  const Vec2 room = button.Content().size;
  Icon(button.Content(), (room - Vec2{iconSize, iconSize}) * 0.5f, iconSize, fields.icon);
  GreyWith(button);
  return button;
}

}  // namespace

::Button& IconButton(Node& parent, const IconButtonFields& fields) {
  return AddIconButton(parent, fields, std::round(fields.size * 0.58f));
}

::Button& CloseButton(Node& parent, Vec2 at, Callback<> onClick, float size) {
  return AddIconButton(parent,
                       {.at = at,
                        .size = size,
                        .icon = "scenery/close",
                        .colour = Paint::Coral,
                        .onClick = std::move(onClick),
                        .sound = AudioId::SFX_GenericClosePress},
                       std::round(size * 0.5f));
}

::Button& ArrowButton(Node& parent, Vec2 at, Way way, Callback<> onClick, float size) {
  constexpr const char* Icons[] = {"icon/ui/arrow-left", "icon/ui/arrow-right", "icon/ui/arrow-up",
                                   "icon/ui/arrow-down"};
  return AddIconButton(parent,
                       {.at = at,
                        .size = size,
                        .icon = Icons[static_cast<int>(way)],
                        .colour = Paint::Sky,
                        .onClick = std::move(onClick)},
                       std::round(size * 0.42f));
}

::Button& Tile(Node& parent, const TileFields& fields) {
  const ButtonShape shape = ShapeFor(68);
  ::Button& button = AddButton(parent, BoxAt(fields.at, fields.size), shape, fields.colour, fields.onClick);
  Node& content = button.Content();
  const float textHeight = fields.textSize * 1.5f;
  const float gap = (content.size.y - fields.iconSize - textHeight) / 2;
  Icon(content, {(content.size.x - fields.iconSize) / 2, gap}, fields.iconSize, fields.icon);
  Text(content, {.at = {4, gap + fields.iconSize},
                 .size = {content.size.x - 8, textHeight},
                 .text = fields.text,
                 .style = OnFace(fields.textSize)});
  GreyWith(button);
  return button;
}

}  // namespace parts
