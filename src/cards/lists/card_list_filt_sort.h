#pragma once

#include <string_view>
#include <vector>

#include "records/ids/card_ids.h"
#include "records/stored/ordered_map.h"

// Orders lists of cards and finds cards in them. Where two cards are equal, the higher rarity comes later, then the
// later row of the catalogue: a turned list is an exact mirror.
namespace CardListFiltSort {

using CardList = std::vector<CardId>;
using CardCounts = OrderedMap<CardId, int>;

void SortCardListInDefault(CardList& list);
void SortCardListBasedOnName(CardList& list);
void SortCardListBasedOnRarity(CardList& list);
void SortCardListBasedOnStat(CardList& list, CardUpgradeType stat);
void SortCardListBasedOnCount(CardList& list, const CardCounts& counts);
void SortCardListForDeck(CardList& list);  // Friends first.

const CardList& Catalogue();
CardList GetListOfFriend(const CardList& from = Catalogue());
CardList GetListOfNeutral(const CardList& from = Catalogue());
CardList GetListOfFraction(CardFaction faction, const CardList& from = Catalogue());
CardList GetListOfRarity(CardRarity rarity, const CardList& from = Catalogue());
CardList GetListOfRole(CardRole role, const CardList& from = Catalogue());

// Cards that match every word: by a part of their name, or by what they are ("epic", "hawaii", "mummy", "friend",
// "female"). Matches by name come first.
CardList SearchCardsWithKeyword(std::string_view text, const CardList& from = Catalogue());

}  // namespace CardListFiltSort
