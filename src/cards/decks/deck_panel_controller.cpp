#include "cards/decks/deck_panel_controller.h"

#include <algorithm>

#include "cards/catalogue/card_identity.h"
#include "data/player.h"

void DeckPanelController::Awake() {
  Player().DeckPickChanged.Add(Bind(*this, &DeckPanelController::UpdateDeckListPanel));
}

const Deck& DeckPanelController::DeckList() const { return Player().CurrentDeck(); }
int DeckPanelController::CurrentPickedDeck() const { return Player().CurrentDeckPicked(); }
bool DeckPanelController::IsFavourite() const { return Player().Data().favouriteDeckId == CurrentPickedDeck(); }

bool DeckPanelController::IsDecklistContainThis(CardId id) const { return std::ranges::count(DeckList(), id) > 0; }

int DeckPanelController::FriendsInDeck() const {
  return static_cast<int>(std::ranges::count_if(DeckList(), CardIdentity::IsFriend));
}

bool DeckPanelController::IsDeckLocked() const {
  return PlayerDataController::EndlessProgressExist() && CurrentPickedDeck() == Player().Data().endlessDeckId;
}

void DeckPanelController::PickDeck(int id) {
  if (id != CurrentPickedDeck()) Player().SetCurrentDeckPicked(id);
}

void DeckPanelController::SetCurrentDeckToFavourite() {
  Player().SetFavouriteDeckId(CurrentPickedDeck());
  UpdateDeckListPanel();
}

bool DeckPanelController::AddCardToDecklist(CardId id) {
  Deck& deck = Player().CurrentDeck();
  if (IsDeckLocked() || static_cast<int>(deck.size()) >= maxCardInDeck) return false;
  deck.push_back(id);
  OnChanged();
  return true;
}

bool DeckPanelController::RemoveCardToDecklist(CardId id) {
  if (IsDeckLocked()) return false;
  Deck& deck = Player().CurrentDeck();
  const auto card = std::ranges::find(deck, id);
  if (card != deck.end()) deck.erase(card);
  OnChanged();
  return true;
}

void DeckPanelController::OnChanged() {
  Player().Save(Player().Data().decksList);
  UpdateDeckListPanel();
}

void DeckPanelController::SetDeckPickIndex(int index) {
  for (size_t i = 0; i < deckPicks.size(); ++i) deckPicks[i]->SetSelectedState(static_cast<int>(i) == index);
}

void DeckPanelController::SetDeckPickCount(int count) {
  for (size_t i = 0; i < deckPicks.size(); ++i) deckPicks[i]->node.SetShown(static_cast<int>(i) < count);
}
