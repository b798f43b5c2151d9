#include "cards/catalogue/aura_reach.h"

#include <algorithm>

#include "core/constants/game_constant_data.h"

using enum AffectDirection;

bool AuraReach::IsShownOnBoard(const BuffGig& aura) {
  if (aura.directions.empty()) return false;
  const AffectDirection first = aura.directions.front();
  return first == Global || first == Frontline || first == Backline;
}

bool AuraReach::ReachesPlate(const BuffGig& aura, int plateId) {
  const auto& lastRow = GameConstantData::StandardPlateOrdered.back();
  const bool isInFront = GameConstantData::GetPlateCoord(plateId).column == static_cast<int>(lastRow.size()) - 1;
  const AffectDirection first = aura.directions.front();
  return first == Global || (first == Frontline) == isInFront;
}

bool AuraReach::ReachesNeighbour(const BuffGig& aura, AffectDirection neighbour) {
  constexpr std::pair<AffectDirection, AffectDirection> Farther[] = {
      {Front, FrontEX}, {Back, BackEX}, {Up, UpEX}, {Down, DownEX}};
  const auto reaches = [&](AffectDirection d) { return std::ranges::count(aura.directions, d) > 0; };
  return reaches(neighbour) ||
         std::ranges::any_of(Farther, [&](auto& pair) { return pair.first == neighbour && reaches(pair.second); });
}
