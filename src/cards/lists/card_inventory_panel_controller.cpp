#include "cards/lists/card_inventory_panel_controller.h"

#include "data/player.h"

void CardInventoryPanelController::Awake() {
  Player().DeckPickChanged.Add(Bind(*this, &CardInventoryPanelController::UpdateDeckListPanel));
  Player().RuntimeCardsDictChanged.Add(Bind(*this, &CardInventoryPanelController::Reset));
  cardListSortUI->SortChanged.Add(Bind(*this, &CardInventoryPanelController::UpdateDeckListPanel));
  cardListSortUI->SearchClicked.Add(Bind(*this, &CardInventoryPanelController::Search));
  cardListSortUI->ResetClicked.Add(Bind(*this, &CardInventoryPanelController::Reset));
  Reset();
}

const CardListFiltSort::CardList& CardInventoryPanelController::Cards() const {
  return found ? *found : Player().cardsList;
}

std::optional<CardInventoryPanelController::Entry> CardInventoryPanelController::EntryAt(int cell) const {
  const size_t place = page.First() + static_cast<size_t>(cell);
  if (place >= Cards().size()) return std::nullopt;
  const CardId card = Cards()[place];
  return Entry{card, Player().CardOwnCount(card), Player().CountOfDeckListContain(Player().CurrentDeckPicked(), card)};
}

void CardInventoryPanelController::UpdateDeckListPanel() {
  page.Clamp(CardCount());
  // Without a search this is the player's own list: the other screens show the cards in the same order.
  cardListSortUI->GetSortedList(found ? *found : Player().cardsList, Player().Data().cardsDict);
  Updated.Raise();
}

void CardInventoryPanelController::Turn(int pages) {
  if (page.Turn(pages, CardCount())) UpdateDeckListPanel();
}

// New cards would be missing in what was found before.
void CardInventoryPanelController::Reset() {
  found.reset();
  page.current = 0;
  UpdateDeckListPanel();
}

void CardInventoryPanelController::Search() {
  found = cardListSortUI->GetFilterList(Player().cardsList);
  UpdateDeckListPanel();
}

Node* CardInventoryPanelController::GetCardSlot(int cell) const {
  return static_cast<size_t>(cell) < cardInventorySlots.size() ? cardInventorySlots[static_cast<size_t>(cell)].Get()
                                                               : nullptr;
}
