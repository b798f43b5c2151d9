#pragma once

#include "cards/catalogue/card_data.h"

// Where an aura works, as its picture shows it: on a copy of the board when it reaches whole lines, otherwise round the
// card.
namespace AuraReach {

bool IsShownOnBoard(const BuffGig& aura);
bool ReachesPlate(const BuffGig& aura, int plateId);  // Of an aura that is shown on the board.
// The farther neighbours (FrontEX) come with the near ones (Front).
bool ReachesNeighbour(const BuffGig& aura, AffectDirection neighbour);

}  // namespace AuraReach
