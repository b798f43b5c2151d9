#include "cards/decks/deck_select_ui.h"

#include "core/shell/game_constant_data.h"
#include "data/player_data_controller.h"

Deck DeckSelectUI::DeckAt(int deckId) {
  const auto& decks = PlayerDataController::Instance()->Data().decksList;
  const auto place = static_cast<size_t>(deckId);
  return place < decks.size() ? decks[place] : Deck();
}

void DeckSelectUI::MovePageId(int direction) {
  if (page.Turn(direction, GameConstantData::MaxDecks)) PageChanged.Raise();
}

void DeckSelectUI::OnOpened() {
  StandardUI::OnOpened();
  PageChanged.Raise();
  Opened.Raise();
}

void DeckSelectUI::OnClosed() {
  StandardUI::OnClosed();
  selectedDeckCallback = editDeckCallback = {};
  page.current = 0;
}

// An answer counts once: it may cost something.
void DeckSelectUI::Answer(const Callback<int>& callback, int deckId) {
  const Callback<int> answered = callback;
  selectedDeckCallback = editDeckCallback = {};
  answered(deckId);
  OnClosed();
}
