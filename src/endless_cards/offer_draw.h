#pragma once

#include <deque>
#include <set>
#include <vector>

#include "records/ids/endless_card_ids.h"

// Draws the rows of cards that the player picks from.
class OfferDraw {
 public:
  using Cards = std::vector<PokerCardsId>;

  explicit OfferDraw(int suitOffers) : cardSelectMaxCount(suitOffers) {}

  // Suit cards, then an arcanum. When one kind runs out, the other fills the row.
  Cards RandomizeCardSelects(const std::set<PokerCardsId>& owned, bool areArcanaAvailable);

  bool activeUnlock = true;                           // Off: no arcana, and no place for one.
  std::deque<PokerCardsId> overrideActivePokerCards;  // For developers: these arcana come next.

 private:
  static Cards RandomizePassiveCardSelects(const Cards& unowned, int count);
  Cards RandomizeActiveCardSelects(const Cards& unowned, int count);

  int cardSelectMaxCount;
  PokerCardsId lastArcanaDrop = PokerCardsId::Undefined;
};
