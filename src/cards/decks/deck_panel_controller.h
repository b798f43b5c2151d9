#pragma once

#include "cards/decks/deck_card_slot.h"
#include "cards/decks/deck_hints.h"
#include "cards/decks/deck_pick.h"
#include "core/ui/page_arrows.h"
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

  void NextPage() { TurnPage(1); }
  void PreviousPage() { TurnPage(-1); }
  DeckCardSlot* GetCardSlot(int slotId) const;  // None beyond the last one of a page.

  void UpdateDeckListPanel();
  void UpdateDeckNumberText();
  void MarkDragged(CardId id);  // `NoCard`: none any more.
  // Stays until the next card is picked up. A locked deck has no other reason than that.
  void ShowWhyNot(DeckHints::Hint reason);

  void SetDeckPickIndex(int index);
  void SetDeckPickCount(int count);  // Only the first tabs are shown.

  void Awake() override;
  void OnShown() override { UpdateDeckListPanel(); }  // The language may be another one, a run may have begun.

  Event<> CurrentDeckListUpdated;  // Also when another deck is picked.

  std::vector<Ref<DeckPick>> deckPicks;
  Ref<Label> txtTitle, deckNumberText, txtFriendsInDeck;
  Ref<Image> imgFavourite;
  Ref<Node> deckSlotParent;
  std::vector<Ref<DeckCardSlot>> deckCardSlots;  // A page has as many cards.
  PageArrows pageArrows;
  Ref<DeckHints> hints;

 private:
  void OnChanged();
  void TurnPage(int pages);
  void FillSlots();
  void ShowStandingHint();

  Pager page;
};
