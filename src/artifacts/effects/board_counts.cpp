/*
 * Answers questions about one side of the board by running a card test over a list of plates.
 * Where the side can hand out plates by faction, type or occupancy, CountOf tests that ready-made
 * list; otherwise Ready walks the active plates and checks readiness itself. Nothing is kept
 * between calls, so each answer is worked out afresh.
 */
#include "artifacts/effects/board_counts.h"

#include <algorithm>

#include "board/card/card.h"
#include "board/plates/plate_controller.h"
#include "cards/catalogue/card_attributes.h"

namespace board_counts {
namespace {

using namespace CardAttributes;

int CountOf(const Plates& plates, CardKind isCounted) {
  return static_cast<int>(std::ranges::count_if(plates, isCounted, &Plate::CardId));
}

}  // namespace

bool IsWaterOrAquatic(CardId id) { return IsSkorWithWater(id) || IsAquatic(id); }

bool IsSeabieNeutral(CardId id) { return IsOf<CardFaction::Seabie>(id) && CardIdentity::IsNeutral(id); }

// Empty plates are taken from the active ones: 9 active with 4 empty gives 5, just enough for
// HasFiveCards.
int Occupied(const PlateController& side) { return side.ActivePlateCount() - side.EmptyPlatesLeft(); }

int LautCards(const PlateController& side) {
  return static_cast<int>(side.GetPlatesWithFaction(CardFaction::Laut).size());
}

int HawaiiCards(const PlateController& side) {
  return static_cast<int>(side.GetPlatesWithFaction(CardFaction::Hawaii).size());
}

int EggyMummies(const PlateController& side) { return CountOf(side.GetPlatesWithFaction(CardFaction::Eggy), IsMummy); }

int FoodCards(const PlateController& side) { return CountOf(side.GetOccupiedPlates(), IsSkorWithFood); }

bool HasFiveCards(const PlateController& side) { return Occupied(side) >= 5; }

int Ready(const PlateController& side, CardKind isCounted) {
  const auto counts = [=](const Plate* plate) { return plate->IsReady() && isCounted(plate->CardId()); };
  return static_cast<int>(std::ranges::count_if(side.ActivePlates(), counts));
}

int Friends(const PlateController& side) { return Ready(side, CardIdentity::IsFriend); }

int AquaticFriends(const PlateController& side) { return CountOf(side.GetPlatesWithType(CardType::Friend), IsAquatic); }

int SeabieNeutrals(const PlateController& side) { return Ready(side, IsSeabieNeutral); }

int WaterOrAquaticCards(const PlateController& side) { return Ready(side, IsWaterOrAquatic); }

bool HasEggyMummy(const PlateController& side) {
  // Trimmed to ready plates, which EggyMummies does not do.
  return CountOf(PlateController::TrimToReadyOnly(side.GetPlatesWithFaction(CardFaction::Eggy)), IsMummy) > 0;
}

bool HasFriendsOfFourFactions(const PlateController& side) {
  // The set drops repeats: friends from Laut, Laut, Eggy and Hawaii make three factions, which is
  // not enough.
  std::set<CardFaction> factions;
  for (const Plate* plate : side.GetPlatesWithType(CardType::Friend)) factions.insert(plate->Target()->Faction());
  return factions.size() >= 4;
}

bool HasThreeFriendsOfAFaction(const PlateController& side) {
  std::map<CardFaction, int> friends;
  for (const Plate* plate : side.GetPlatesWithType(CardType::Friend)) {
    // Summons fail the first test and so never raise a tally. A new faction starts at zero, and
    // the third match ends the search.
    if (!IsSummons(plate->CardId()) && ++friends[plate->Target()->Faction()] >= 3) return true;
  }
  return false;
}

bool HasOnlySeabieOrWater(const PlateController& side) {
  // Counts the cards that break the rule, so a side without ready cards passes.
  return Ready(side, [](CardId id) { return !IsOf<CardFaction::Seabie>(id) && !IsSkorWithWater(id); }) == 0;
}

}  // namespace board_counts
