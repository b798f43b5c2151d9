#include "scenes/battle/auto_panel.h"

#include "scenes/board/orders.h"
#include "scenes/parts/parts.h"
#include "tap/auto_tap.h"

namespace {

constexpr Rect AutoBox{1068, 64, 196, 270};
constexpr float HeadHeight = 38, RowHeight = 31, NoteHeight = 36;

constexpr std::array<const char*, AutoUI::Count> Names = {
    "Battle/auto_tap",           "Battle/auto_draw",         "Battle/auto_place_neutrals", "Battle/auto_stack_neutrals",
    "Battle/auto_place_friends", "Battle/auto_stack_friends"};

// Folds the panel.
Button& AddHead(Node& panel, AutoUI::Parts& view) {
  Node& head = panel.AddChild("head");
  head.size = {AutoBox.w, HeadHeight};
  Button& button = head.Add<Button>(ButtonLook{.pressDepth = 2});
  parts::Text(button.Content(), {.at = {14, 2},
                                 .size = {AutoBox.w - 28, HeadHeight},
                                 .text = "Battle/auto_play",
                                 .style = parts::Aligned(parts::Title(17), Align::Centre)});
  Image& arrow = parts::Icon(button.Content(), {AutoBox.w - 32, 14}, 14, "icon/ui/arrow-up");
  view.arrow = arrow.node;
  return button;
}

void AddRows(Node& panel, AutoUI::Parts& view) {
  Node& rows = panel.AddChild("rows");
  rows.SetBox({0, HeadHeight, AutoBox.w, AutoBox.h - HeadHeight - 8});
  rows.clipsChildren = true;
  view.rows = rows;
  for (size_t i = 0; i < AutoUI::Count; ++i) {
    view.toggles[i] = parts::ToggleRow(rows, {.at = {15, static_cast<float>(i) * RowHeight},
                                              .size = {AutoBox.w - 28, RowHeight},
                                              .text = Names[i],
                                              .style = parts::Body(15)});
  }
  const auto note = [&rows](const char* text) -> Node& {
    return parts::Text(rows, {.at = {15, AutoUI::Count * RowHeight},
                              .size = {AutoBox.w - 30, NoteHeight},
                              .text = text,
                              .style = parts::Paragraph(14, tint::OnPlum, Align::Left, parts::Dense)})
        .node;
  };
  view.note = note("Battle/auto_who_is_who");
  view.regroupingNote = note("Battle/auto_regroups");
}

}  // namespace

AutoUI& BuildAutoPanel(Node& scene, HandController& hand, AutoTap& autoTap, bool regroups) {
  AutoUI::Parts view;
  // They play on while the panel is hidden.
  Node& holder = scene.AddChild("auto play");
  view.autoTap = autoTap;
  view.autoDraw = holder.Add<AutoDraw>(hand);
  view.autoDeploy = holder.Add<AutoDeploy>(hand, regroups ? view.autoDraw : Ref<AutoDraw>{});

  Node& switches = holder.AddChild("switches");
  Node& panel = parts::Panel(switches, {.at = AutoBox.Position(), .size = AutoBox.Size()});
  panel.order = order::Screen;
  view.panel = panel;
  Button& head = AddHead(panel, view);
  AddRows(panel, view);
  AutoUI& ui = switches.Add<AutoUI>(std::move(view));
  head.Clicked.Add(Bind(ui, &AutoUI::ToggleAutoUI));
  return ui;
}
