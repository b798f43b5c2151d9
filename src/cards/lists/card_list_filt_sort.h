#pragma once

#include <string_view>
#include <vector>

#include "records/ids/card_kinds.h"
#include "records/stored/ordered_map.h"

// Orders lists of cards and finds cards in them. Where two cards are equal, the higher rarity comes later, then the
// later row of the catalogue: a turned list is an exact mirror.
namespace CardListFiltSort {

using CardList = std::vector<CardId>;
using CardCounts = OrderedMap<CardId, int>;

// Below 0 when `x` goes first.
int CompareIndex(CardId x, CardId y);  // Cards that are not in the catalogue come before all others.
int CompareName(CardId x, CardId y);
int CompareRarity(CardId x, CardId y);
int CompareFaction(CardId x, CardId y);
int CompareOrderForSameStat(CardId x, CardId y);
int CompareHealth(CardId x, CardId y);
int CompareAttack(CardId x, CardId y);
int CompareCritChance(CardId x, CardId y);
int CompareCritDamage(CardId x, CardId y);
int CompareForDeckSort(CardId x, CardId y);  // Friends first.

void SortCardListInDefault(CardList& list);
void SortCardListBasedOnName(CardList& list);
void SortCardListBasedOnRarity(CardList& list);
void SortCardListBasedOnStat(CardList& list, CardUpgradeType stat);
void SortCardListBasedOnCount(CardList& list, const CardCounts& counts);
void SortCardListForDeck(CardList& list);

const CardList& Catalogue();
CardList GetListOfFriend(const CardList& from = Catalogue());
CardList GetListOfNeutral(const CardList& from = Catalogue());
CardList GetListOfFraction(CardFaction faction, const CardList& from = Catalogue());
CardList GetListOfRarity(CardRarity rarity, const CardList& from = Catalogue());
CardList GetListOfRole(CardRole role, const CardList& from = Catalogue());

// Cards that match every word: by a part of their name, or by what they are ("epic", "hawaii", "mummy", "friend",
// "female"). Matches by name come first.
CardList SearchCardsWithKeyword(std::string_view text, const CardList& from = Catalogue());
CardList RemoveDuplicateResult(const CardList& checkList);  // Each stays where it stands first.

}  // namespace CardListFiltSort
