#pragma once

#include "cards/decks/deck_pick.h"
#include "data/player_runtime_data.h"
#include "engine/base/event.h"
#include "engine/scene/component.h"

// The deck that is being edited: one of the player's eight, which are changed in place and saved at each change.
class DeckPanelController : public Component {
 public:
  int maxFriendsInDeck = 5;
  int maxCardInDeck = 15;

  const Deck& DeckList() const;
  int CurrentPickedDeck() const;
  bool IsFavourite() const;
  bool IsEmpty() const { return DeckList().empty(); }
  bool IsDecklistContainThis(CardId id) const;
  int FriendsInDeck() const;
  bool FriendsCountIsMaxed() const { return FriendsInDeck() >= maxFriendsInDeck; }
  // The endless run in progress draws from it.
  bool IsDeckLocked() const;

  void PickDeck(int id);
  void SetCurrentDeckToFavourite();
  // Refused while the deck is locked, or full.
  bool AddCardToDecklist(CardId id);
  bool RemoveCardToDecklist(CardId id);

  void UpdateDeckListPanel() { CurrentDeckListUpdated.Raise(); }
  Event<> CurrentDeckListUpdated;  // Also when another deck is picked.

  // --- What lessons point at and narrow down
  Ref<Node> deckSlotParent;
  std::vector<Ref<DeckPick>> deckPicks;
  void SetDeckPickIndex(int index);
  void SetDeckPickCount(int count);  // Only the first tabs are shown.

  void Awake() override;

 private:
  void OnChanged();
};
