/*
 * Asks the player for a deck, one page of numbered places at a time. Opening fills the first page,
 * hides its items at once and then lets them enter in turn. An item's choice comes back through
 * Answer, which runs the callback set by the opener and closes the dialog. Closing drops both
 * callbacks, so they have to be set anew for the next opening.
 */
#include "cards/decks/deck_select_ui.h"

#include "cards/decks/deck_selection_item.h"
#include "core/constants/game_constant_data.h"
#include "data/player.h"

namespace {

constexpr float ShowDelaySeconds = 0.05f;

}  // namespace

Deck DeckSelectUI::DeckAt(int deckId) {
  const auto& decks = Player().Data().decksList;
  // A negative number turns into a huge one here, so the single comparison below turns it away
  // too.
  const auto place = static_cast<size_t>(deckId);
  return place < decks.size() ? decks[place] : Deck();
}

int DeckSelectUI::DeckCountInPage(int pageId) const {
  // With 4 places to a page and a maximum of 10, say, page 2 would have 10 - 8 = 2 decks and page
  // 3 none.
  return pageId < 0 ? 0 : std::clamp(GameConstantData::MaxDecks - pageId * page.perPage, 0, page.perPage);
}

void DeckSelectUI::MovePageId(int direction) { GoPage(page.current + direction); }

void DeckSelectUI::GoPage(int pageId) {
  if (DeckCountInPage(pageId) == 0) return;
  page.current = pageId;
  InitDeckSelections();
}

void DeckSelectUI::InitDeckSelections() {
  int deckId = static_cast<int>(page.First());
  for (const Ref<DeckSelectionItem>& item : deckSelections) {
    item->node.SetShown(deckId < GameConstantData::MaxDecks);
    item->Init(deckId, DeckAt(deckId));
    ++deckId;
  }
  pageArrows.Show(page, GameConstantData::MaxDecks);
}

void DeckSelectUI::ShowDeckSelections() {
  float delay = 0;
  // The delay grows before it is used: 0.05 s for the first item, 0.10 s for the second.
  for (const Ref<DeckSelectionItem>& item : deckSelections) item->Show(delay += ShowDelaySeconds);
}

void DeckSelectUI::HideDeckSelections() {
  for (const Ref<DeckSelectionItem>& item : deckSelections) item->Hide();
}

void DeckSelectUI::HideDeckSelectionsDirect() {
  for (const Ref<DeckSelectionItem>& item : deckSelections) item->HideDirect();
}

void DeckSelectUI::OnOpened() {
  StandardUI::OnOpened();
  GoPage(0);
  HideDeckSelectionsDirect();
  ShowDeckSelections();
}

void DeckSelectUI::OnClosed() {
  StandardUI::OnClosed();
  selectedDeckCallback = editDeckCallback = {};
  ResetPageId();
  HideDeckSelections();
}

// An answer counts once: it may cost something.
void DeckSelectUI::Answer(const Callback<int>& callback, int deckId) {
  // `callback` refers to one of the two members that are cleared next, so without this copy there
  // would be nothing left to call.
  const Callback<int> answered = callback;
  selectedDeckCallback = editDeckCallback = {};
  answered(deckId);
  OnClosed();
}
