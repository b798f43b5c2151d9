#pragma once

#include "cards/catalogue/card_factory.h"

class PlateController;

// What artifacts ask about one side of the board.
namespace board_counts {

using CardKind = bool (*)(CardId);

template <CardRarity Rarity>
bool IsOf(CardId id) {
  return CardFactory::Instance().GetRarity(id) == Rarity;
}
template <CardFaction Faction>
bool IsOf(CardId id) {
  return CardFactory::Instance().GetFaction(id) == Faction;
}
bool IsWaterOrAquatic(CardId id);
bool IsSeabieNeutral(CardId id);

// --- Cards that are still arriving count too
int Occupied(const PlateController& side);
int LautCards(const PlateController& side);
int HawaiiCards(const PlateController& side);
int EggyMummies(const PlateController& side);
int FoodCards(const PlateController& side);
bool HasFiveCards(const PlateController& side);

// --- Only cards that are ready count
int Ready(const PlateController& side, CardKind isCounted);
int Friends(const PlateController& side);
int AquaticFriends(const PlateController& side);
int SeabieNeutrals(const PlateController& side);
int WaterOrAquaticCards(const PlateController& side);
bool HasEggyMummy(const PlateController& side);
bool HasFriendsOfFourFactions(const PlateController& side);
bool HasThreeFriendsOfAFaction(const PlateController& side);  // Summoned ones do not count.
bool HasOnlySeabieOrWater(const PlateController& side);

}  // namespace board_counts
