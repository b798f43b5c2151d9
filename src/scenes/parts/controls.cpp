#include "scenes/parts/controls.h"

#include "cards/decks/deck_pick.h"
#include "core/triggers/control_sounds.h"
#include "engine/base/format.h"
#include "engine/draw/sprite.h"
#include "engine/scene/node.h"
#include "scenes/parts/block.h"
#include "scenes/parts/buttons.h"
#include "scenes/parts/marks.h"

namespace parts {

::Toggle& Toggle(Node& parent, Vec2 at, Callback<bool> onChanged) {
  Node& node = parent.AddChild("toggle");
  node.SetBox({at.x, at.y, 52, 28});
  ::Toggle& toggle =
      node.Add<::Toggle>(ToggleLook{.off = "ui/toggle/off", .on = "ui/toggle/on", .knob = "ui/knob", .inset = 14});
  if (onChanged) toggle.Changed.Add(std::move(onChanged));
  PlayGenericToggleSound(toggle);
  return toggle;
}

::Toggle& ToggleRow(Node& parent, const ToggleRowFields& fields) {
  Node& node = parent.AddChild("toggle row");
  const Vec2 size = fields.size;
  node.SetBox(BoxAt(fields.at, size));
  constexpr float IconSize = 36;
  float textAt = 0;
  if (!fields.icon.empty()) {
    Icon(node, {0, (size.y - IconSize) / 2}, IconSize, fields.icon);
    textAt = IconSize + 14;
  }
  ::Toggle& toggle = Toggle(node, {size.x - 52, (size.y - 28) / 2}, fields.onChanged);
  node.Add<PointerArea>().Clicked.Add(Bind(toggle, &::Toggle::OnClick));  // Its words switch it, too.
  toggle.SetQuietly(fields.isOn);
  Text(node, {.at = {textAt, 0}, .size = {size.x - 60 - textAt, size.y}, .text = fields.text, .style = fields.style});
  return toggle;
}

::Slider& Slider(Node& parent, const SliderFields& fields) {
  Node& node = parent.AddChild("slider");
  node.SetBox({fields.at.x, fields.at.y, fields.width, 18});
  ::Slider& slider = node.Add<::Slider>(SliderLook{
      .track = "ui/slider/track", .fill = "ui/slider/fill", .knob = "ui/slider/knob", .inset = 0, .reach = 15});
  slider.SetQuietly(fields.value);
  if (fields.onChanged) slider.Changed.Add(fields.onChanged);
  return slider;
}

::Slider& Bar(Node& parent, const BarFields& fields) {
  Node& node = parent.AddChild("bar");
  node.SetBox(BoxAt(fields.at, fields.size));
  const std::string name = fields.size.y < 17 ? "ui/bar-s" : "ui/bar";
  ::Slider& bar = node.Add<::Slider>(
      SliderLook{.track = name + "/track", .fill = name + "/fill/" + NameOf(fields.colour), .inset = 3});
  bar.SetQuietly(fields.value);
  node.takesPointer = false;
  return bar;
}

::TextInput& TextField(Node& parent, const TextFieldFields& fields) {
  Node& node = parent.AddChild("text field");
  node.SetBox(BoxAt(fields.at, fields.size));
  constexpr float Margin = 14;
  ::TextInput& input =
      node.Add<::TextInput>(TextInputLook{.box = "ui/input", .text = Body(17, tint::Ink), .padding = Margin});
  input.hint = Text(node, {.at = {Margin, 0},
                           .size = fields.size - Vec2{2 * Margin, 0},
                           .text = fields.placeholder,
                           .style = Body(17, Colour(0x846A87))})
                   .node;
  if (fields.onSubmitted) input.Submitted.Add(fields.onSubmitted);
  return input;
}

::ScrollView& ScrollList(Node& parent, const BoxFields& fields) {
  Node& node = parent.AddChild("scroll list");
  node.SetBox(BoxAt(fields.at, fields.size));
  return node.Add<::ScrollView>(ScrollLook{.track = "ui/scroll/track", .thumb = "ui/scroll/thumb"});
}

PageArrows PageTurner(Node& parent, const PageTurnerFields& fields) {
  const float size = fields.arrowSize, top = fields.middle.y - size / 2;
  const float left = fields.middle.x - fields.labelWidth / 2, right = left + fields.labelWidth;
  return {.left = ArrowButton(
              parent, {left - size, top}, Way::Left, [turn = fields.onTurn] { turn(-1); }, size),
          .right = ArrowButton(
              parent, {right, top}, Way::Right, [turn = fields.onTurn] { turn(1); }, size),
          .label = Text(parent, {.at = {left, top},
                                 .size = {fields.labelWidth, size - 4},
                                 .style = Aligned(Body(17, fields.colour), Align::Centre)}),
          .term = fields.text};
}

void TabRow::Add(::Button& tab) {
  tab.Clicked.Add(Bind(*this, &TabRow::Choose, static_cast<int>(tabs.size())));
  tabs.emplace_back(tab);
}

void TabRow::Choose(int index) {
  Show(index);
  Chosen.Raise(index);
}

namespace {

void ShowTab(::Button& tab, bool isChosen) {
  constexpr float ChosenHigher = 6;
  tab.SetLook({.normal = isChosen ? "ui/tab/chosen" : "ui/tab"});
  tab.node.SetBox({tab.node.position.x, isChosen ? -ChosenHigher : 0, tab.node.size.x,
                   tab.node.Parent()->size.y + (isChosen ? ChosenHigher : 0)});
  Label* label = tab.Content().GetInChildren<Label>();
  if (!label) return;
  label->style = isChosen ? Aligned(Title(label->style.size, tint::Ink), Align::Centre) : OnFace(label->style.size);
}

float StepOf(const TabsFields& fields) { return fields.step > 0 ? fields.step : fields.size.x + 7; }

Node& AddTabsRow(Node& parent, const TabsFields& fields, size_t count) {
  Node& row = parent.AddChild("tabs");
  row.SetBox({fields.at.x, fields.at.y, StepOf(fields) * static_cast<float>(count), fields.size.y});
  return row;
}

::Button& AddTab(Node& row, const TabsFields& fields, size_t i) {
  Node& node = row.AddChild("tab");
  node.SetBox({StepOf(fields) * static_cast<float>(i), 0, fields.size.x, fields.size.y});
  ::Button& tab = node.Add<::Button>(ButtonLook{.normal = "ui/tab"});
  const Vec2 face = fields.size - Vec2{0, 4};
  const Words name = i < fields.names.size() ? fields.names[i] : Words();
  if (i < fields.icons.size()) {
    IconText(tab.Content(), {.size = face, .icon = fields.icons[i], .text = name, .style = OnFace(fields.textSize)});
  } else {
    Text(tab.Content(), {.size = face, .text = name, .style = OnFace(fields.textSize)});
  }
  SoundWith(tab);
  LightWith(node, tab.Content());
  return tab;
}

}  // namespace

void TabRow::Show(int index) {
  if (current == index) return;
  current = index;
  for (size_t i = 0; i < tabs.size(); ++i) ShowTab(*tabs[i], static_cast<int>(i) == index);
}

TabRow& Tabs(Node& parent, const TabsFields& fields) {
  const size_t count = std::max(fields.names.size(), fields.icons.size());
  Node& row = AddTabsRow(parent, fields, count);
  TabRow& tabs = row.Add<TabRow>();
  for (size_t i = 0; i < count; ++i) tabs.Add(AddTab(row, fields, i));
  tabs.Show(0);
  if (fields.onChosen) tabs.Chosen.Add(fields.onChosen);
  return tabs;
}

std::vector<Ref<DeckPick>> DeckPicks(Node& parent, int count, const TabsFields& fields) {
  Node& row = AddTabsRow(parent, fields, static_cast<size_t>(count));
  std::vector<Ref<DeckPick>> picks;
  for (int id = 0; id < count; ++id) {
    ::Button& tab = AddTab(row, fields, static_cast<size_t>(id));
    auto& pick = tab.node.Add<DeckPick>();
    pick.txtIndex = tab.Content().GetInChildren<Label>();
    pick.SelectedStateChanged.Add([&tab](bool isSelected) { ShowTab(tab, isSelected); });
    if (fields.onChosen) pick.Selected.Add(fields.onChosen);
    tab.Clicked.Add(Bind(pick, &DeckPick::OnSelected));
    pick.Init(id);
    pick.SetSelectedState(id == 0);
    picks.emplace_back(pick);
  }
  return picks;
}

BookParts Book(Node& root, const BookFields& fields) {
  constexpr float TabsAt = 62;
  const Rect sheet = fields.isPage ? Rect{16, 104, 1248, 600} : Rect{108, 103, 1064, 564};
  Node& book = root.AddChild("book");
  book.size = CanvasSize;
  if (!fields.isPage) Shade(book);
  TabRow& tabs = Tabs(
      book, {.at = {sheet.x + 28, TabsAt}, .size = fields.tabSize, .names = fields.tabs, .onChosen = fields.onChosen});
  Node& paper = Paper(book, {sheet.Position(), sheet.Size()});
  if (fields.isPage) return {book, paper, tabs, nullptr};
  ::Button& close =
      CloseButton(book, {1142, 90}, fields.onClose ? fields.onClose : Callback<>(Bind(book, &Node::Hide)));
  return {book, paper, tabs, &close};
}

}  // namespace parts
