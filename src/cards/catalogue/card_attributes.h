#pragma once

#include <vector>

#include "cards/catalogue/card_identity.h"

// Tags that cut across the factions: all mummies, all who play with fire.
namespace CardAttributes {

const CardSet& GetSet(CardAttribute attribute);
std::vector<CardAttribute> GetAttributesOf(CardId id);

bool IsMummy(CardId id);
bool IsPizza(CardId id);
bool IsSkorWithFire(CardId id);
bool IsSkorWithWater(CardId id);
bool IsAquatic(CardId id);
bool IsAssassin(CardId id);
bool IsSkorWithFood(CardId id);
bool IsSummons(CardId id);

}  // namespace CardAttributes
