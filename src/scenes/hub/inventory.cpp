#include "engine/motion/animator.h"
#include "engine/widgets/grid.h"
#include "scenes/hub/screens.h"
#include "scenes/parts/block.h"
#include "scenes/parts/dialogs.h"
#include "scenes/parts/parts.h"

namespace {

constexpr Rect PanelBox{576, 66, 688, 552};
constexpr float CardWidth = 96;
constexpr GridRules Cells{.columns = 5, .step = {130, 144}, .start = {31, 72}};

CardInventorySlot& AddCell(Node& grid, DeckEditorPanel& editor, int place) {
  Node& cell = grid.AddChild("cell");
  CardUI& face = parts::CardFace(cell, {}, CardWidth);
  face.node.Hide();
  cell.SetBox(parts::BoxAt(Cells.CornerOf(place), face.node.size));
  parts::GrowWith(cell, cell);
  cell.Add<Animator>(ClipSet::Load("card_views"));

  auto& slot = cell.Add<CardInventorySlot>();
  slot.editor = editor;
  slot.cardUI = face;
  slot.indeckIndicator = parts::Scenery(face.node, "ui/button-s/leaf", {10, 48, 76, 26});
  parts::Text(*slot.indeckIndicator, {.size = {76, 24}, .text = "Generic/g_in_deck", .style = parts::OnFace(14)});
  slot.txtCardCount = parts::GainBadge(face.node, {82, 131});
  slot.txtCardCount->style.colour = tint::White;
  return slot;
}

// The orders to choose from, below their button.
StandardUI& AddOrders(DeckEditorPanel& editor, CardListSortUI& bar) {
  constexpr float RowStep = 42;
  Node& page = editor.node;
  Node& holder = page.AddChild("orders");
  auto& menu = holder.Add<StandardUI>();
  Node& all = holder.AddChild("menu");
  all.Hide();
  all.size = CanvasSize;
  all.Add<Button>().Clicked.Add(Bind(menu, &StandardUI::OnClosed));  // Anywhere else.
  Node& list = parts::Panel(
      all, {.at = {1050, 130}, .size = {196, 24 + RowStep * static_cast<float>(CardListSortUI::OrderCount)}});
  for (int i = 0; i < CardListSortUI::OrderCount; ++i) {
    Button& row = parts::Button(list, {.at = {12, 12 + RowStep * static_cast<float>(i)},
                                       .size = {172, 36},
                                       .text = "SortBy/s_" + std::to_string(i),
                                       .colour = Paint::Sky,
                                       .textSize = 16});
    row.Clicked.Add(Bind(bar, &CardListSortUI::SetSortIndex, static_cast<CardListSortUI::Order>(i)));
    row.Clicked.Add(Bind(bar, &CardListSortUI::OnSortIndexChanged));  // Also when it was only turned round.
    row.Clicked.Add(Bind(menu, &StandardUI::OnClosed));
  }
  parts::OpenInFront(menu, all);
  return menu;
}

CardListSortUI& AddBar(Node& panel, DeckEditorPanel& editor) {
  auto& bar = panel.Add<CardListSortUI>();
  const auto search = Bind(bar, &CardListSortUI::ClickSearch);
  TextInput& field = parts::TextField(
      panel, {.at = {16, 16}, .size = {234, 42}, .placeholder = "Generic/g_search_cards", .onSubmitted = search});
  field.Changed.Add(Bind(bar, &CardListSortUI::OnSearchChanged));
  bar.searchField = field;
  parts::IconButton(panel,
                    {.at = {258, 14}, .size = 44, .icon = "icon/ui/search", .colour = Paint::Sky, .onClick = search});
  parts::Button(panel, {.at = {316, 13},
                        .size = {90, 46},
                        .text = "Generic/g_reset",
                        .colour = Paint::Plum,
                        .onClick = Bind(bar, &CardListSortUI::ClickReset),
                        .textSize = 17});
  parts::Text(panel, {.at = {414, 14},
                      .size = {72, 44},
                      .text = "Generic/g_sort_by",
                      .style = parts::Aligned(parts::Body(16), Align::Right)});
  Button& order = parts::Button(panel, {.at = {494, 13}, .size = {136, 46}, .colour = Paint::Sky, .textSize = 17});
  order.Clicked.Add(Bind(AddOrders(editor, bar), &StandardUI::OnOpened));
  // The arrow tells how it is now.
  bar.ascendingButton =
      parts::ArrowButton(panel, {636, 14}, parts::Way::Down, Bind(bar, &CardListSortUI::ClickAscending)).node;
  bar.descendingButton =
      parts::ArrowButton(panel, {636, 14}, parts::Way::Up, Bind(bar, &CardListSortUI::ClickDescending)).node;
  bar.txtOrder = order.Content().GetInChildren<Label>();
  return bar;
}

}  // namespace

void hub::BuildInventory(DeckEditorPanel& editor) {
  Node& panel = parts::Panel(editor.node, {.at = PanelBox.Position(), .size = PanelBox.Size()});
  CardInventoryPanelController& inventory = *editor.inventoryController;
  inventory.cardListSortUI = AddBar(panel, editor);
  for (int i = 0; i < inventory.Page().perPage; ++i)
    inventory.cardInventorySlots.emplace_back(AddCell(panel, editor, i));
  inventory.pageArrows =
      parts::PageTurner(panel, {.middle = {344, 522},
                                .onTurn = parts::BackOrOn(Bind(inventory, &CardInventoryPanelController::MoveLeft),
                                                          Bind(inventory, &CardInventoryPanelController::MoveRight))});

  Label& nothing = parts::Tooltip(panel, {.tip = {133, 58}, .text = "Generic/g_no_cards_found", .isBelow = true});
  inventory.cardListSortUI->noResult = *nothing.node.Parent();
  nothing.node.Parent()->Hide();
}
