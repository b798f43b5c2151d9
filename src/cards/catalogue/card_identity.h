#pragma once

#include <set>
#include <vector>

#include "records/ids/card_kinds.h"

using CardSet = std::set<CardId>;

// Which cards are friends, neutrals, possible bosses and never given as rewards.
namespace CardIdentity {

bool IsFriend(CardId id);
bool IsNeutral(CardId id);
bool IsBoss(CardId id);
bool IsUndropable(CardId id);
bool IsSameType(CardId id, CardType type);  // False for a type without a set.

// `Undefined` alone for a card that is in no set.
std::set<CardType> GetType(CardId id);
std::vector<CardId> GetFriendList();

// What rewards may give. The rarities come from the catalogue.
const CardSet& NormalCardPool();
std::vector<CardId> GetNormalPool();
const CardSet& CommonCardPool();
const CardSet& RareCardPool();
const CardSet& EpicCardPool();
const CardSet& LegendaryCardPool();

}  // namespace CardIdentity
