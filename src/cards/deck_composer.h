#pragma once

#include <memory>
#include <vector>

#include "records/card_ids.h"

using Deck = std::vector<CardId>;

// Decides which card of the player's deck comes next. One pass deals every friend once and every other card twice, in
// any order; only then the deck is looked at again.
class DeckComposer {
 public:
  // The deck stays the player's own: edits count from the next pass on. So does another deck.
  void Init(std::shared_ptr<const Deck> deck) { currentDeck = std::move(deck); }

  // There must be a deck with a card.
  CardId GetNextCard();

 private:
  void CheckDrawRotation();

  std::shared_ptr<const Deck> currentDeck;
  std::vector<CardId> drawRotation;
};
