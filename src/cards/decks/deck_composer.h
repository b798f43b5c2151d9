#pragma once

#include <functional>
#include <vector>

#include "data/player_runtime_data.h"

// Decides which card of the player's deck comes next. One pass deals every friend once and every other card twice, in
// any order; only then the deck is looked at again.
class DeckComposer {
 public:
  // Asked at the start of each pass, so that an edited deck counts from the next one on. So does another deck. It must
  // hold a card.
  void Init(std::function<Deck()> deck) { askDeck = std::move(deck); }
  void Init(Deck deck) {
    askDeck = [deck = std::move(deck)] { return deck; };
  }

  CardId GetNextCard();

 private:
  void CheckDrawRotation();

  std::function<Deck()> askDeck;
  std::vector<CardId> drawRotation;
};
