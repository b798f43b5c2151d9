#pragma once

#include <vector>

#include "records/ids/card_kinds.h"

// A card that changes its form on the board still counts as the card it was played as.
namespace CardLinks {
std::vector<CardId> GetCardLinks(CardId form);  // The base cards that it counts as.
// One way only: the form on the board takes a copy of its base card, not the other way round.
bool IsSameCard(CardId onBoard, CardId target);
}  // namespace CardLinks

// Cards that are summoned or transformed are owned through the card that makes them.
namespace CardCollectionLinks {
std::vector<CardId> GetParentLinks(CardId child);
}

// Whether this game has such a thing. Idols and the special forms of friends are only names so far.
bool IsKnown(CardId id);
template <class E>
bool IsKnown(E id) {
  return HasName(id);
}

// Cards that no pack hands out.
namespace CardDrawExcludeList {
bool Contains(CardId id);
}
