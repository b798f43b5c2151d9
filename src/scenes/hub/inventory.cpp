#include "data/player_data_controller.h"
#include "engine/widgets/grid.h"
#include "scenes/hub/screens.h"
#include "scenes/parts/block.h"
#include "scenes/parts/dialogs.h"
#include "scenes/parts/parts.h"

namespace {

constexpr Rect PanelBox{576, 66, 688, 552};
constexpr float CardWidth = 96;
constexpr GridRules Cells{.columns = 5, .step = {130, 144}, .start = {31, 72}};

// A cell of the grid: a card, how many copies are left, and whether the deck has it.
class CardInventorySlot : public Component {
 public:
  CardInventorySlot(CardUI& f, DeckEditorCard& c, Label& l, Node& i) : face(f), card(c), countLeft(l), inDeck(i) {}

  void SetUp(const CardInventoryPanelController::Entry& entry) {
    if (std::exchange(card.card, entry.card) != entry.card) face->InitWithId(entry.card);
    countLeft.SetText(entry.Left() > 0 ? "x" + std::to_string(entry.Left()) : "");
    inDeck.SetShown(entry.IsInDeck());
    Dim(entry.IsInDeck());
    node.Show();
  }
  void EmptySlot() {
    card.card = CardId::Undefined;
    node.Hide();
  }

 private:
  void Dim(bool isDim) {
    face->SetTint(isDim ? Colour(0xA099A6) : tint::White);
    face->ribbon->look.tint = tint::White;  // The name stays legible.
  }

  Ref<CardUI> face;
  DeckEditorCard& card;
  Label& countLeft;
  Node& inDeck;
};

class InventoryView : public Component {
 public:
  struct Parts {
    std::vector<CardInventorySlot*> cells;
    parts::PageTurnerParts pages;
    Ref<Label> order;
  };
  InventoryView(DeckEditorPanel& e, Parts p)
      : deck(*e.deckController), inventory(*e.inventoryController), view(std::move(p)) {}

  void Awake() override {
    inventory.Updated.Add(Bind(*this, &InventoryView::Refresh));
    deck.CurrentDeckListUpdated.Add(Bind(*this, &InventoryView::Refresh));
  }
  void OnShown() override { Refresh(); }

 private:
  void Refresh() {
    for (size_t i = 0; i < view.cells.size(); ++i) {
      const auto entry = inventory.EntryAt(static_cast<int>(i));
      entry ? view.cells[i]->SetUp(*entry) : view.cells[i]->EmptySlot();
    }
    view.pages.Show(inventory.Page(), inventory.CardCount());
    parts::Say(*view.order, "SortBy/s_" + std::to_string(inventory.cardListSortUI->SortIndex()));
  }

  DeckPanelController& deck;
  CardInventoryPanelController& inventory;
  Parts view;
};

CardInventorySlot& AddCell(Node& grid, DeckEditorPanel& editor, int place) {
  CardUI& face = parts::CardFace(grid, Cells.CornerOf(place), CardWidth);
  Node& cell = face.node;
  parts::GrowWith(cell, cell);
  Node& inDeck = parts::Scenery(cell, "ui/button-s/leaf", {10, 48, 76, 26});
  parts::Text(inDeck, {.size = {76, 24}, .text = "Generic/g_in_deck", .style = parts::OnFace(14)});
  Label& countLeft = parts::GainBadge(cell, {82, 131});
  countLeft.style.colour = tint::White;
  auto& card = cell.Add<DeckEditorCard>(editor, DeckEditorPanel::Source::Inventory);
  editor.inventoryController->cardInventorySlots.emplace_back(cell);
  return cell.Add<CardInventorySlot>(face, card, countLeft, inDeck);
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

// Returns the label that tells the order.
Label& AddBar(Node& panel, DeckEditorPanel& editor) {
  auto& bar = panel.Add<CardListSortUI>();
  editor.inventoryController->cardListSortUI = bar;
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
  bar.ascendingButton->Hide();
  return *order.Content().GetInChildren<Label>();
}

}  // namespace

void hub::BuildInventory(DeckEditorPanel& editor) {
  Node& panel = parts::Panel(editor.node, {.at = PanelBox.Position(), .size = PanelBox.Size()});
  CardInventoryPanelController& inventory = *editor.inventoryController;
  Label& order = AddBar(panel, editor);
  std::vector<CardInventorySlot*> cells;
  for (int i = 0; i < inventory.Page().perPage; ++i) cells.push_back(&AddCell(panel, editor, i));
  const auto pages =
      parts::PageTurner(panel, {.middle = {344, 522},
                                .onTurn = parts::BackOrOn(Bind(inventory, &CardInventoryPanelController::MoveLeft),
                                                          Bind(inventory, &CardInventoryPanelController::MoveRight))});

  Label& nothing =
      parts::Tooltip(panel, {.tip = {133, 58}, .size = {234, 36}, .text = "Generic/g_no_cards_found", .isBelow = true});
  inventory.cardListSortUI->noResult = *nothing.node.Parent();
  nothing.node.Parent()->Hide();
  panel.Add<InventoryView>(editor, InventoryView::Parts{std::move(cells), pages, order});
}
