/*
 * Builds a page of larger pieces side by side: a stall with a prize and tiles on the left, a
 * scrolling list on the right, and a settings dialog that a button in the middle brings back after
 * it was closed. Each helper adds its part to the same root at fixed coordinates. Nothing is kept
 * outside the node tree, so the button finds the dialog again by its name.
 */
#include "engine/scene/node.h"
#include "engine/widgets/stack.h"
#include "pages.h"
#include "scenes/parts/parts.h"

using parts::Fixed;

namespace {

void BuildSettings(Node& root) {
  Node& dialog = parts::Dialog(root, {.title = Fixed("Settings"), .isShown = true});
  Node& paper = parts::Paper(dialog, {.at = {20, 89}, .size = {440, 332}});
  constexpr struct {
    const char* name;
    const char* icon;
    bool isOn;
  } rows[] = {{"Music", "icon/ui/music", true},
              {"Sound effects", "icon/ui/sound", true},
              {"Save energy", "icon/ui/energy", false}};
  // Runs down the paper as rows are added: they start at 11, 73 and 135 and leave y at 197. The
  // slider then stands at 221 and the text field at 267, ending at 311 within the paper's 332. One
  // more row of 62 would push the field over the edge.
  float y = 11;
  for (const auto& row : rows) {
    parts::ToggleRow(paper,
                     {.at = {20, y}, .size = {402, 62}, .icon = row.icon, .text = Fixed(row.name), .isOn = row.isOn});
    parts::Rule(paper, {18, y + 62}, 406);
    y += 62;
  }
  parts::Slider(paper, {.at = {70, y + 24}, .width = 300, .value = 0.5f});
  parts::TextField(paper, {.at = {20, y + 70}, .size = {402, 44}, .placeholder = Fixed("Type here")});
  parts::Button(dialog,
                {.at = {20, 436}, .size = {140, 48}, .text = Fixed("Credits"), .colour = Paint::Plum, .textSize = 18});
  parts::Button(dialog,
                {.at = {170, 436}, .size = {140, 48}, .text = Fixed("Privacy"), .colour = Paint::Plum, .textSize = 18});
  parts::Button(dialog,
                {.at = {320, 436}, .size = {140, 48}, .text = Fixed("Quit"), .colour = Paint::Coral, .textSize = 18});
}

void BuildList(Node& root) {
  Node& panel = parts::Panel(root, {.at = {880, 66}, .size = {384, 552}});
  ::ScrollView& list = parts::ScrollList(panel, {.at = {16, 16}, .size = {354, 516}});
  // The stack places the rows, which is why they are given a size but no position. Twenty rows of
  // 56 need at least 1120 units against a view of 516, so there is something to scroll.
  list.Content().Add<Stack>(Axis::Column, StackRules{.across = Side::Start});
  for (int i = 1; i <= 20; ++i) {
    parts::Row(list.Content(), {.size = {332, 56},
                                .icon = "icon/currencies/gems",
                                .text = Fixed("Row " + std::to_string(i)),
                                .onClick = [] {}});
  }
}

void BuildStall(Node& root) {
  Node& stall = parts::Panel(root, {.at = {16, 84}, .size = {360, 534}});
  parts::Awning(stall, Paint::Coral, 44).position.y = -16;
  Node& prize = parts::PrizeView(stall, {.at = {14, 39}, .size = {332, 232}});
  parts::Icon(prize, {93, 43}, 140, "icon/currencies/gems");
  parts::View(stall, {.at = {14, 284}, .size = {332, 130}, .scenery = "scenery/volcano", .shift = {300, 40}});
  Node& tiles = stall.AddChild();
  tiles.SetBox({14, 426, 332, 94});
  // The tiles carry no position either; this stack sets them in a row, 12 apart and centred.
  tiles.Add<Stack>(Axis::Row, StackRules{.gap = 12, .along = Side::Middle});
  parts::Tile(tiles, {.text = Fixed("Missions"), .icon = "icon/ui/missions"});
  parts::Tile(tiles, {.text = Fixed("Arena"), .icon = "icon/ui/arena", .colour = Paint::Sun});
  parts::Tile(tiles, {.text = Fixed("Career"), .icon = "icon/ui/career"});
}

}  // namespace

void BuildPanelsPage(Node& root) {
  parts::Wall(root);
  parts::Cloth(root);
  BuildStall(root);
  BuildList(root);
  // The dialog is looked up at the click, because BuildSettings runs only after this button is
  // made. Its node has to be a child of root called "dialog".
  parts::Button(root, {.at = {540, 250}, .size = {200, 68}, .text = Fixed("Dialog"), .onClick = [&root] {
                         root.FindChild("dialog")->Show();
                       }});
  BuildSettings(root);
}
