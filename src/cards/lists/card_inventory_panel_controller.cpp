/*
 * Fills the slots of one page from the player's cards, or from the result of a search while one is
 * in force. Changes of the picked deck, the owned cards, the sorting or the search arrive as
 * events bound in Awake, and lead to UpdateDeckListPanel, which sorts the list and sets up every
 * slot again. RefreshCard redoes a single slot without sorting.
 */
#include "cards/lists/card_inventory_panel_controller.h"

#include <algorithm>

#include "data/player.h"

namespace {

// With one copy in use a card already counts as being in the deck, unless `ignoreInDeck` is set.
constexpr int CopiesPerDeck = 1;

}  // namespace

void CardInventoryPanelController::Awake() {
  Player().DeckPickChanged.Add(Bind(*this, &CardInventoryPanelController::UpdateDeckListPanel));
  Player().RuntimeCardsDictChanged.Add(Bind(*this, &CardInventoryPanelController::OnCardsChanged));
  cardListSortUI->SortChanged.Add(Bind(*this, &CardInventoryPanelController::UpdateDeckListPanel));
  cardListSortUI->SearchClicked.Add(Bind(*this, &CardInventoryPanelController::Search));
  cardListSortUI->ResetClicked.Add(Bind(*this, &CardInventoryPanelController::Reset));
  ActSlots([this](CardInventorySlot& slot) {
    slot.Selected.Add(Bind(*this, &CardInventoryPanelController::OnInventoryCardSelected));
  });
}

const CardListFiltSort::CardList& CardInventoryPanelController::Cards() const {
  return found ? *found : Player().cardsList;
}

void CardInventoryPanelController::UpdateDeckListPanel() {
  // The list may have become shorter since the last time, which could leave the current page
  // beyond its end.
  page.Clamp(CardCount());
  // Without a search this is the player's own list: the other screens show the cards in the same order.
  cardListSortUI->GetSortedList(found ? *found : Player().cardsList, Player().Data().cardsDict);
  size_t place = page.First();
  ActSlots([&](CardInventorySlot& slot) {
    if (place < CardCount()) {
      SetUp(slot, Cards()[place]);
    } else {
      slot.EmptySlot();
    }
    ++place;
  });
  pageArrows.Show(page, CardCount());
}

void CardInventoryPanelController::RefreshCard(CardId id) {
  if (CardInventorySlot* slot = FindCardSlot(id)) SetUp(*slot, id);
}

void CardInventoryPanelController::SetUp(CardInventorySlot& slot, CardId id) const {
  const int absent = absentCardsDict.contains(id) ? absentCardsDict.at(id) : 0;
  // Copies in use elsewhere and in the picked deck add up: of 3 owned, with 1 absent and 1 in the
  // deck, 2 are used and the slot has 1 free.
  const int used = absent + Player().CountOfDeckListContain(Player().CurrentDeckPicked(), id);
  // The slot's SetUp reads `ignoreInDeck`, so the flags are handed over before it is called.
  slot.ignoreInDeck = ignoreInDeck;
  slot.disableDrag = disableDrag;
  slot.SetUp(id, used, Player().CardOwnCount(id), CopiesPerDeck);
}

void CardInventoryPanelController::RemoveAbsenceCard(CardId id) {
  const auto absent = absentCardsDict.find(id);
  // An entry goes when its count reaches 0, and a card without an entry is ignored, so no count
  // falls below 1.
  if (absent != absentCardsDict.end() && --absent->second == 0) absentCardsDict.erase(absent);
}

void CardInventoryPanelController::Turn(int pages) {
  if (page.Turn(pages, CardCount())) UpdateDeckListPanel();
}

// New cards would be missing in what was found before.
void CardInventoryPanelController::OnCardsChanged() {
  // The words of the search are cleared along with its result, so that the bar doesn't show a
  // search that no longer applies.
  if (found) return cardListSortUI->ClearSearch();  // Which resets this, too.
  Reset();
}

void CardInventoryPanelController::Reset() {
  found.reset();
  page.current = 0;
  UpdateDeckListPanel();
}

void CardInventoryPanelController::Search() {
  // Each search starts from all the player's cards, not from what the last one found. The page
  // number stays, as far as the new result has that many pages.
  found = cardListSortUI->GetFilterList(Player().cardsList);
  UpdateDeckListPanel();
}

CardInventorySlot* CardInventoryPanelController::GetCardSlot(int slotId) const {
  // A negative number becomes a huge one, so it gets no slot either.
  const auto place = static_cast<size_t>(slotId);
  return place < cardInventorySlots.size() ? cardInventorySlots[place].Get() : nullptr;
}

CardInventorySlot* CardInventoryPanelController::FindCardSlot(CardId id) const {
  const auto slot = std::ranges::find_if(cardInventorySlots, [id](const auto& each) { return each->Card() == id; });
  return slot == cardInventorySlots.end() ? nullptr : slot->Get();
}

void CardInventoryPanelController::ActSlots(const std::function<void(CardInventorySlot&)>& act) const {
  for (const Ref<CardInventorySlot>& slot : cardInventorySlots) act(*slot);
}
