/*
 * Lays out the cards faction by faction and fills up the last page of each with empty places.
 */
#include "cards/lists/card_book.h"

#include <set>

#include "cards/catalogue/card_factory.h"
#include "core/constants/game_constant_data.h"

std::vector<CardId> ArrangeCardBook(int cardsPerPage) {
  std::vector<CardId> book;
  std::set<CardFaction> done;
  for (const CardDataPair& card : CardFactory::Instance().CardDataPairDict()) {
    // The insert fails for a faction met before, so each goes in whole, at the place of its first
    // card in the catalogue.
    if (!GameConstantData::IsInGameFaction(card.faction) || !done.insert(card.faction).second) continue;
    const std::vector<CardId>& cards = CardFactory::Instance().FactionData(card.faction);
    book.insert(book.end(), cards.begin(), cards.end());
    while (book.size() % static_cast<size_t>(cardsPerPage) != 0) book.push_back(NoCard);
  }
  return book;
}
