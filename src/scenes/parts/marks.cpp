#include "scenes/parts/marks.h"

#include <algorithm>
#include <cmath>
#include <numbers>

#include "core/constants/game_constants.h"
#include "core/constants/rarity_icons.h"
#include "endless_cards/screen/skill_button_hover.h"
#include "engine/scene/node.h"
#include "scenes/parts/block.h"

namespace parts {

namespace {

// Keeps an icon and the text behind it together in the middle of their box.
class TogetherInTheMiddle : public Component {
 public:
  TogetherInTheMiddle(Node& i, Label& l, float g) : icon(i), label(l), gap(g) {}

  void Layout() override {
    const float iconWidth = icon->size.x + gap;
    const float room = node.size.x - iconWidth;
    const float width = std::min(room, Painter::MeasureText(label->Text(), label->style).x + 2);
    icon->position = {(node.size.x - iconWidth - width) / 2, (node.size.y - icon->size.y) / 2};
    label->node.SetBox({icon->position.x + iconWidth, 0, width, node.size.y});
  }

 private:
  Ref<Node> icon;
  Ref<Label> label;
  float gap;
};

// A pill that is as wide as its text, round its middle. Without text it is not there.
class Pill : public Component {
 public:
  Pill(Label& l, Vec2 m) : label(l), middle(m) {}

  void Awake() override {
    label->ValueChanged.Add(Bind(*this, &Pill::Refresh));
    Refresh();
  }

 private:
  void Refresh() {
    const float height = node.size.y;
    const float width = std::max(height, Painter::MeasureText(label->Text(), label->style).x + 16);
    node.SetBox({middle.x - width / 2, middle.y - height / 2, width, height});
    label->node.SetBox({0, 0, width, height});
    node.SetShown(!label->Text().empty());
  }

  Ref<Label> label;
  Vec2 middle;
};

// As large as its text, at its arrow's tip.
class Bubble : public Component {
 public:
  Bubble(Label& l, Node& a, const TooltipFields& fields)
      : label(l), arrow(a), tip(fields.tip), most(fields.width), isBelow(fields.isBelow) {}

  void Awake() override {
    label->ValueChanged.Add(Bind(*this, &Bubble::Refresh));
    Refresh();
  }

 private:
  void Refresh() {
    constexpr float Overlap = 3;
    constexpr Vec2 Margin{12, 8};
    const float room = most - 2 * Margin.x;
    const float width = std::min(room, Painter::MeasureText(label->Text(), label->style).x + 2);
    const float height = Painter::MeasureText(label->Text(), label->style, width).y;
    label->node.SetBox({Margin.x, Margin.y, width, height});
    const Vec2 size = Vec2{width, height} + Margin * 2;
    const float reach = arrow->size.y - Overlap;
    arrow->position = {(size.x - arrow->size.x) / 2, isBelow ? -reach : size.y - Overlap};
    node.SetBox({tip.x - size.x / 2, isBelow ? tip.y + reach : tip.y - reach - size.y, size.x, size.y});
  }

  Ref<Label> label;
  Ref<Node> arrow;
  Vec2 tip;
  float most;
  bool isBelow;
};

class Bobbing : public Component {
 public:
  void Update(float seconds) override {
    constexpr float Period = 0.8f, Reach = 10;
    time = std::fmod(time + seconds, Period);
    node.position.y = -Reach / 2 * (1 - std::cos(2 * std::numbers::pi_v<float> * time / Period));
  }

 private:
  float time = 0;
};

Label& AddPill(Node& parent, Vec2 middle, const Words& words, const std::string& picture, float height,
               TextStyle style) {
  Node& node = AddBox(parent, {middle.x, middle.y, height, height}, picture);
  Label& label = Text(node, {.text = words, .style = style});
  node.Add<Pill>(label, middle);
  return label;
}

}  // namespace

Image& Icon(Node& parent, Vec2 at, float size, const std::string& picture) {
  Node& node = parent.AddChild("icon");
  node.SetBox({at.x, at.y, size, size});
  Image& image = node.Add<Image>(picture);
  image.keepsShape = true;
  return image;
}

Label& IconText(Node& parent, const IconTextFields& fields) {
  Node& node = parent.AddChild("icon and text");
  node.SetBox(BoxAt(fields.at, fields.size));
  Image& icon = Icon(node, {}, fields.iconSize, fields.icon);
  Label& label = Text(node, {.text = fields.text, .style = fields.style});
  node.Add<TogetherInTheMiddle>(icon.node, label, fields.gap);
  return label;
}

Label& Counter(Node& parent, const CounterFields& fields) {
  constexpr float IconSize = 40, WellHeight = 32, WellStart = 8, PlusSize = 24;
  const float width = fields.width;
  Node& node = parent.AddChild("counter");
  node.SetBox({fields.at.x, fields.at.y, width, IconSize});
  const float wellTop = (IconSize - WellHeight) / 2;
  AddBox(node, {WellStart, wellTop, width - WellStart, WellHeight}, "ui/pill");
  Icon(node, {}, IconSize, fields.icon);

  const float textStart = IconSize - 2, textEnd = width - (fields.onPlus ? PlusSize + 6 : 10);
  Label& label = Text(node, {.at = {textStart, 0},
                             .size = {textEnd - textStart, IconSize},
                             .text = fields.text,
                             .style = Aligned(Title(17), Align::Centre)});
  if (fields.onPlus) {
    constexpr float Beyond = (IconSize - PlusSize) / 2;  // So far it can be hit.
    Node& plus = node.AddChild("plus");
    plus.SetBox({width - PlusSize - 4 - Beyond, 0, IconSize, IconSize});
    AddBox(plus, {Beyond, Beyond, PlusSize, PlusSize}, "ui/plus");
    Pressable(plus, fields.onPlus);
  }
  return label;
}

Label& Price(Node& parent, const PriceFields& fields) {
  const Vec2 size = fields.size;
  Node& node = AddBox(parent, BoxAt(fields.at, size), "ui/pill");
  constexpr float IconSize = 24;
  Icon(node, {8, (size.y - IconSize) / 2}, IconSize, fields.icon);
  return Text(node, {.at = {IconSize + 8, 0},
                     .size = {size.x - IconSize - 16, size.y},
                     .text = fields.text,
                     .style = Aligned(Title(17), Align::Centre)});
}

Label& Badge(Node& parent, Vec2 middle, const Words& text) {
  return AddPill(parent, middle, text, "ui/badge/red", 24, Aligned(Title(16), Align::Centre));
}

Label& GainBadge(Node& parent, Vec2 middle, const Words& text) {
  return AddPill(parent, middle, text, "ui/badge/slate", 24, Aligned(Title(16, Colour(0x9BFF00)), Align::Centre));
}

Label& RarityTag(Node& parent, Vec2 at, CardRarity rarity, float width) {
  constexpr float Height = 30;
  Node& node = AddBox(parent, {at.x, at.y, width, Height}, {});
  Label& tag = Text(node, {.size = {width, Height - 3}, .style = OnFace(16)});
  ShowRarity(tag, rarity);
  return tag;
}

void ShowRarity(Label& tag, CardRarity rarity) {
  tag.node.Parent()->Get<Image>()->SetPicture(std::string(GameConstants::GetRarityIcon(rarity)));
  Say(tag, std::string(GameConstants::GetRarityTerm(rarity)));
}

Label& Disc(Node& parent, Vec2 middle, DiscSize size, Paint colour, const Words& text) {
  const auto width = static_cast<float>(size);
  const char* name = size == DiscSize::Large ? "ui/disc-l/" : size == DiscSize::Middle ? "ui/disc-m/" : "ui/disc-s/";
  Node& node =
      AddBox(parent, {middle.x - width / 2, middle.y - width / 2, width, width}, name + std::string(NameOf(colour)));
  return Text(node, {.size = {width, width - 4}, .text = text, .style = OnFace(std::round(width * 0.4f))});
}

Node& Pointer(Node& parent, Vec2 tip) {
  Node& place = parent.AddChild("pointer");
  place.position = tip;
  place.takesPointer = false;
  Node& arrow = place.AddChild();
  arrow.Add<Sprite>("ui/pointer");
  arrow.Add<Bobbing>();
  return place;
}

Label& Tooltip(Node& parent, const TooltipFields& fields) {
  Node& node = AddBox(parent, {}, "ui/tooltip");
  Node& arrow = AddBox(node, {0, 0, 28, 14}, "ui/tooltip/arrow");
  if (fields.isBelow) arrow.angle = 180;
  Label& label = Text(node, {.text = fields.text, .style = Paragraph(16, tint::Ink, Align::Centre, Dense)});
  node.Add<Bubble>(label, arrow, fields);
  return label;
}

Label& HoverTooltip(Node& touched, Node& parent, const TooltipFields& fields) {
  constexpr int AboveItsPage = 100;
  Label& label = Tooltip(parent, fields);
  Node& bubble = *label.node.Parent();
  bubble.takesPointer = false;
  bubble.order = AboveItsPage;
  bubble.Hide();
  touched.Add<SkillButtonHover>(bubble);
  return label;
}

}  // namespace parts
