/*
 * Builds the frame that a panel lays over its scene and the controls that go on it. A control asks
 * NextRow for its place, which moves a running height down and stretches the column, so the order
 * of calls is the order on the screen. Outputs stand outside the column, in the box that the
 * caller gives; the log is one of them, written by AppDebugLogger. On each output FollowsItsText
 * answers a change of text by resizing the label and scrolling to its end.
 */
#include "devtools/layout/desk.h"

#include "core/animated/incrementing_text.h"
#include "core/ui/layers.h"
#include "devtools/log/app_debug_logger.h"
#include "engine/base/log.h"
#include "engine/base/read_number.h"
#include "engine/text/text_layout.h"
#include "scenes/parts/boxes.h"
#include "scenes/parts/buttons.h"
#include "scenes/parts/controls.h"

namespace devtools {

namespace {

using parts::Fixed;

constexpr int DeskLayer = layer::Dialogs - 10;
// The column is 208 + 2 * 12 = 232 wide and starts at 8, so it ends at 240, just before the log at
// 248.
constexpr float Margin = 12, Gap = 5, RowWidth = 208, RowHeight = 36, NumberWidth = 78, LineHeight = 21;
constexpr float LeastHeight = 208;  // It covers the level panel of a battle whole.
constexpr size_t LogLines = 40;

// Makes the label of its node as high as the text, and scrolls to the end of it.
class FollowsItsText : public Component {
 public:
  FollowsItsText(Label& text, ScrollView& view) : label(text), list(view) {
    label.ValueChanged.Add(Bind(*this, &FollowsItsText::Refresh));
  }

 private:
  // Measures twice: the whole text for the label's height, and the text without its closing
  // newlines for the scroll target, so that no blank line shows at the bottom. From "a\nb\n" the
  // second is "a\nb"; a text of newlines alone becomes empty, as npos + 1 is 0.
  void Refresh() {
    constexpr float Endless = 1e6f;
    std::string lines = label.Text();
    lines.erase(lines.find_last_not_of('\n') + 1);
    node.size.y = LayOutText(label.Text(), label.style, {node.size.x, Endless}).size.y;
    const float end = LayOutText(lines, label.style, {node.size.x, Endless}).size.y;
    list.Layout();  // It scrolls only as far as it knows its content to reach.
    list.ScrollTo(end - list.node.size.y);
  }

  Label& label;
  ScrollView& list;
};

TextStyle SmallText(Colour colour) { return parts::Paragraph(15, colour); }

}  // namespace

// The initialisers build on one another: column is made inside node, so node must stay declared
// before column in the class.
Desk::Desk(Node& root, const std::string& title, float logHeight, Callback<> onBack)
    : scene(root),
      node(root.AddChild("desk")),
      column(parts::Panel(node, {.at = {8, 8}, .size = {RowWidth + 2 * Margin, LeastHeight}})) {
  node.order = DeskLayer;
  // The first row is shared by the arrow, the title and the button that clears the log. The title
  // gets 208 - 2 * (36 + 5) = 126 between them.
  const Vec2 head = NextRow(RowHeight);
  parts::ArrowButton(column, head, parts::Way::Left, std::move(onBack), RowHeight).node.Rename("all panels");
  parts::Text(column, {.at = head + Vec2{RowHeight + Gap, 0},
                       .size = {RowWidth - 2 * (RowHeight + Gap), RowHeight},
                       .text = Fixed(title),
                       .style = parts::Title(20)});

  AddLog({248, 8, 812, logHeight});
}

void Desk::AddLog(const Rect& box) {
  Label& lines = Output("", box);
  auto& logger = node.Add<AppDebugLogger>(lines, LogLines);
  // Clear empties only the list, so DisplayTo has to follow to empty the label at once.
  const auto wipe = [&logger] {
    logger.Clear();
    logger.DisplayTo();
  };
  parts::IconButton(
      column,
      {.at = {Margin + RowWidth - RowHeight, Margin}, .size = RowHeight, .icon = "icon/ui/undo", .onClick = wipe})
      .node.Rename("clear log");
  // Without lines it would only hide the scene.
  Node& well = *lines.node.GetInParents<ScrollView>()->node.Parent();
  // The node to hide is the slate around the scroll view, which Output does not return, so it is
  // reached through the label's parents.
  lines.ValueChanged.Add([&well, &lines] { well.SetShown(!lines.Text().empty()); });
}

// Returns the place of the new row before adding its height. Two rows of 36 land at y 12 and 12 +
// 41 = 53.
Vec2 Desk::NextRow(float height) {
  const Vec2 at{Margin, Margin + rowsHeight};
  rowsHeight += height + Gap;
  column.size.y = std::max(LeastHeight, rowsHeight + 2 * Margin);
  return at;
}

void Desk::Button(const std::string& text, Callback<> onClick) {
  parts::Button(column, {.at = NextRow(RowHeight),
                         .size = {RowWidth, RowHeight},
                         .text = Fixed(text),
                         .colour = Paint::Sky,
                         .onClick = std::move(onClick),
                         .textSize = 15});
}

void Desk::Button(const std::string& text, int number, Callback<int> onClick) {
  const Vec2 at = NextRow(RowHeight);
  TextInput& field =
      parts::TextField(column, {.at = at + Vec2{RowWidth - NumberWidth, 0}, .size = {NumberWidth, RowHeight}});
  field.node.Rename(text + " number");
  field.SetText(std::to_string(number));
  const auto passOn = [&field, onClick] {
    const std::optional<int> typed = ReadNumber<int>(Trimmed(field.Text()));
    // Tests whether a number was read, not its value, so 0 is passed on; unreadable text is only
    // logged.
    if (typed) {
      onClick(*typed);
    } else {
      LogInfo('"' + field.Text() + "\" is not a number.");
    }
  };
  parts::Button(column, {.at = at,
                         .size = {RowWidth - NumberWidth - Gap, RowHeight},
                         .text = Fixed(text),
                         .colour = Paint::Sky,
                         .onClick = passOn,
                         .textSize = 15});
}

void Desk::Switch(const std::string& text, bool isOn, Callback<bool> onChanged) {
  parts::ToggleRow(column, {.at = NextRow(RowHeight),
                            .size = {RowWidth, RowHeight},
                            .text = Fixed(text),
                            .style = parts::Body(16),
                            .isOn = isOn,
                            .onChanged = std::move(onChanged)});
}

void Desk::Slider(const std::string& text, float share, Callback<float> onChanged) {
  Note(text, 1);
  parts::Slider(column,
                {.at = NextRow(30) + Vec2{0, 4}, .width = RowWidth, .value = share, .onChanged = std::move(onChanged)})
      .node.Rename("slider");
}

TextInput& Desk::Field(const std::string& name, const std::string& text) {
  TextInput& field =
      parts::TextField(column, {.at = NextRow(RowHeight), .size = {RowWidth, RowHeight}, .placeholder = Fixed(name)});
  field.node.Rename(name);
  field.SetText(text);
  return field;
}

IncrementingText& Desk::Counter() {
  Node& well = parts::Slate(column, {.at = NextRow(RowHeight), .size = {RowWidth, RowHeight}});
  Label& number =
      parts::Text(well, {.size = well.size, .text = Fixed("0"), .style = parts::Aligned(parts::Body(), Align::Centre)});
  return number.node.Add<IncrementingText>();
}

// The caller counts the lines, as the text is not measured: two lines reserve 42.
void Desk::Note(const std::string& text, int lines) {
  const float height = LineHeight * static_cast<float>(lines);
  parts::Text(
      column,
      {.at = NextRow(height), .size = {RowWidth, height}, .text = Fixed(text), .style = SmallText(tint::OnPlum)});
}

// The box is measured from the desk's node, not the column. The list begins at 34 under a title,
// which ends at 6 + 24 = 30, and at 8 without one.
Label& Desk::Output(const std::string& title, const Rect& box) {
  constexpr float BarWidth = 24;
  const float top = title.empty() ? 8 : 34;
  Node& well = parts::Slate(node, {.at = box.Position(), .size = box.Size()});
  parts::Text(well, {.at = {Margin, 6},
                     .size = {box.w - 2 * Margin, 24},
                     .text = Fixed(title),
                     .style = parts::Aligned(parts::Title(16, tint::Sun), Align::Left)});
  ScrollView& list = parts::ScrollList(well, {.at = {Margin, top}, .size = {box.w - 2 * Margin, box.h - top - 8}});
  Label& text = parts::Text(
      list.Content(), {.size = {list.node.size.x - BarWidth, 0}, .text = Fixed(""), .style = SmallText(tint::White)});
  text.node.Add<FollowsItsText>(text, list);
  return text;
}

}  // namespace devtools
