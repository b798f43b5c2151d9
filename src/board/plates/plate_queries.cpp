// The questions of PlateController: who stands where, and whom to pick.

#include <algorithm>

#include "board/card/card.h"
#include "board/plates/plate_controller.h"
#include "cards/catalogue/card_attributes.h"
#include "cards/catalogue/card_factory.h"
#include "cards/catalogue/card_identity.h"
#include "core/shell/app_debug.h"
#include "engine/base/random.h"
#include "records/ids/card_links.h"

namespace {

// Emptiness is tested first, so the id of an empty plate is never compared. CardLinks decides what
// counts as the same card, while the sets and exceptId below go by the exact id.
bool HoldsCard(const Plate& plate, CardId id) { return !plate.IsEmpty() && CardLinks::IsSameCard(plate.CardId(), id); }

// Looks at every place from a random one onwards, wrapping. None when no plate qualifies.
template <class F>
Plate* ScanFromRandom(const Plates& plates, F qualifies) {
  const int count = static_cast<int>(plates.size());
  // Without plates there is no range to draw a random start from.
  if (count == 0) return nullptr;
  const int start = Random::Game().Int(0, count);
  for (int i = 0; i < count; ++i) {
    // The remainder wraps the walk around: with 8 plates and a start of 6 it visits 6, 7, 0, 1 and
    // so on to 5, each plate once.
    Plate* plate = plates[static_cast<size_t>((start + i) % count)];
    if (qualifies(*plate)) return plate;
  }
  return nullptr;
}

}  // namespace

// Walks activePlates in order, which gives the lists their order by id. The result is a new list
// of the same plates: it does not follow later changes of the board, but the plates in it do.
template <class F>
Plates PlateController::Filter(F qualifies) const {
  Plates result;
  for (Plate* plate : activePlates) {
    if (qualifies(*plate)) result.push_back(plate);
  }
  return result;
}

Plates PlateController::GetOccupiedPlates() const {
  return Filter([](const Plate& plate) { return !plate.IsEmpty(); });
}

Plates PlateController::GetEmptyPlates() const {
  return Filter([](const Plate& plate) { return plate.IsEmpty(); });
}

// A card still on its way counts here, whereas GetPlatesWithCard wants it ready.
Plates PlateController::GetEmptyPlatesAlsoId(CardId cardId) const {
  return Filter([&](const Plate& plate) { return plate.IsEmpty() || HoldsCard(plate, cardId); });
}

Plates PlateController::GetPlatesWithCard(CardId id) const {
  return Filter([&](const Plate& plate) { return plate.IsReady() && HoldsCard(plate, id); });
}

Plates PlateController::GetPlatesWithType(CardType type, const std::set<CardId>* only,
                                          const std::set<CardId>* except) const {
  return Filter([&](const Plate& plate) {
    if (!plate.IsReady()) return false;
    const CardId id = plate.CardId();
    // Undefined lets every type through.
    if (type != CardType::Undefined && !CardIdentity::IsSameType(id, type)) return false;
    // Either set may be null and is then ignored. An id in both sets is left out, and an empty set
    // given as `only` lets nobody through.
    return !(except && except->contains(id)) && !(only && !only->contains(id));
  });
}

Plates PlateController::GetPlatesWithGender(Gender gender) const {
  return Filter([&](const Plate& plate) {
    return plate.IsReady() && CardFactory::Instance().GetGender(plate.CardId()) == gender;
  });
}

Plates PlateController::GetPlatesWithAttribute(CardAttribute attribute) const {
  return Filter([&](const Plate& plate) {
    return plate.IsReady() && CardAttributes::GetSet(attribute).contains(plate.CardId());
  });
}

Plates PlateController::GetPlatesNotAttribute(CardAttribute attribute) const {
  return Filter([&](const Plate& plate) {
    return plate.IsReady() && !CardAttributes::GetSet(attribute).contains(plate.CardId());
  });
}

Plates PlateController::GetPlatesWithFaction(CardFaction faction) const {
  // Asks the card itself and not the catalogue, and takes arriving cards too, unlike the questions
  // about type, gender and attribute.
  return Filter([&](const Plate& plate) { return !plate.IsEmpty() && plate.Target()->Faction() == faction; });
}

Plates PlateController::GetPlatesExcept(const std::set<int>& plateIds, bool requireReady) const {
  // Without requireReady the empty plates are part of the answer as well.
  return Filter(
      [&](const Plate& plate) { return !plateIds.contains(plate.Id()) && (!requireReady || plate.IsReady()); });
}

Plates PlateController::TrimToReadyOnly(const Plates& plates) {
  Plates result;
  std::copy_if(plates.begin(), plates.end(), std::back_inserter(result), [](Plate* plate) { return plate->IsReady(); });
  return result;
}

Plate* PlateController::GetPlate(int column, int row) const {
  if (column < 0 || column >= grid.horizontalCount) return nullptr;
  // A column's list has no entries for gaps, so the row must be searched and cannot serve as an
  // index. In the default grid, column 0 has plates only in rows 1 and 2, so its list holds two
  // plates and row 2 is not at index 2.
  for (Plate* plate : activePlatesOrdered[static_cast<size_t>(column)]) {
    if (plate->RowId() == row) return plate;
  }
  return nullptr;
}

Plate* PlateController::GetPlateWithCard(CardId id) const {
  const auto place =
      std::find_if(activePlates.begin(), activePlates.end(), [&](Plate* p) { return HoldsCard(*p, id); });
  return place == activePlates.end() ? nullptr : *place;
}

Plate* PlateController::GetPlateWithLowestHealth() const {
  Plate* lowest = nullptr;
  // Starting at 1 with a strict comparison leaves out cards at full health, so the answer is none
  // when nobody is hurt. Shares are compared, not points: 50 of 100 goes before 40 of 50. Of equal
  // shares the lower plate id wins.
  float lowestShare = 1;
  for (Plate* plate : activePlates) {
    if (!plate->IsReady()) continue;
    const float share = plate->Target()->HealthPercent();
    if (share < lowestShare) {
      lowest = plate;
      lowestShare = share;
    }
  }
  return lowest;
}

// Caps from above only: 12 on a side of 8 plates gives 8, while zero or less is passed on and
// makes PickSome return an empty list.
int PlateController::TrimExcessCount(int count) const { return std::min(count, ActivePlateCount()); }

Plates PlateController::GetPlatesOnRow(int rowId) const {
  Plates result;
  // Goes from the rear to the front and skips gaps, so in the default grid row 0 yields just the
  // plate of column 2.
  for (int column = 0; column < grid.horizontalCount; ++column) {
    if (Plate* plate = GetPlate(column, rowId)) result.push_back(plate);
  }
  return result;
}

Plates PlateController::GetPlatesOnCol(int columnId) const {
  return columnId < grid.horizontalCount ? activePlatesOrdered[static_cast<size_t>(columnId)] : Plates();
}

Plate* PlateController::GetAnyEmptyPlate() const {
  // Only a side without plates is reported. A full side quietly gives none, so callers have to
  // expect null.
  if (activePlates.empty()) AppDebug::LogError("ActivePlateCount is 0.");
  return ScanFromRandom(activePlates, [](const Plate& plate) { return plate.IsEmpty(); });
}

Plate* PlateController::GetAnyOccupiedPlate(bool requireReady, CardId exceptId, CardType onlyType) const {
  if (activePlates.empty()) AppDebug::LogError("ActivePlateCount is 0.");
  return ScanFromRandom(activePlates, [&](const Plate& plate) {
    if (plate.IsEmpty() || plate.CardId() == exceptId) return false;
    // The type is looked at only together with requireReady; without it any occupied plate but
    // that of exceptId will do.
    if (!requireReady) return true;
    return plate.IsReady() && (onlyType == CardType::Undefined || CardIdentity::IsSameType(plate.CardId(), onlyType));
  });
}

// A plate behind a run of others that do not qualify is picked more often: the picks are not even.
template <class F>
Plates PlateController::PickSome(int count, F qualifies) const {
  Plates result;
  // Each round scans from a new random start and passes over what is already in the result, so no
  // plate comes twice. If only 2 plates qualify and 3 are wanted, the third round finds none and
  // the list stays at 2. As for the uneven picks: with only plates 0 and 1 of 8 qualifying, the
  // first round takes 1 from start 1 alone and 0 from the other seven starts.
  while (static_cast<int>(result.size()) < TrimExcessCount(count)) {
    Plate* plate = ScanFromRandom(activePlates, [&](Plate& candidate) {
      return qualifies(candidate) && std::find(result.begin(), result.end(), &candidate) == result.end();
    });
    if (!plate) break;
    result.push_back(plate);
  }
  return result;
}

Plates PlateController::GetSomeReadyPlate(int count) const {
  return PickSome(count, [](const Plate& plate) { return plate.IsReady(); });
}

Plates PlateController::GetSomeEmptyPlate(int count) const {
  return PickSome(count, [](const Plate& plate) { return plate.IsEmpty(); });
}

Plates PlateController::GetSomePlate(int count) const {
  return PickSome(count, [](const Plate&) { return true; });
}

Plate* PlateController::GetClosestOccupiedPlate(Vec2 place, bool requireReady) const {
  // Only a warning: the search goes on and returns none. The same answer comes without a warning
  // when requireReady is set and all cards are still arriving.
  if (IsEmpty()) AppDebug::LogWarning("No occupied plates. Check plateController state before searching.");
  Plate* closest = nullptr;
  float closestDistance = 0;
  for (Plate* plate : activePlates) {
    if (plate->IsEmpty() || (requireReady && !plate->IsReady())) continue;
    const float distance = (plate->Position() - place).Length();
    // The first candidate is taken whatever its distance, so the initial 0 is never compared. At
    // equal distance the lower id stays.
    if (!closest || distance < closestDistance) {
      closest = plate;
      closestDistance = distance;
    }
  }
  return closest;
}

Plate* PlateController::GetAnyPlateSinceFront() const {
  // Chance decides only within a column. A column further back is looked at only when no card in
  // those before it is ready.
  for (int column = grid.horizontalCount - 1; column >= 0; --column) {
    Plate* plate =
        ScanFromRandom(activePlatesOrdered[static_cast<size_t>(column)], [](const Plate& p) { return p.IsReady(); });
    if (plate) return plate;
  }
  AppDebug::LogError("You fked up.");  // Whoever asks must first have seen that AnyReady.
  return nullptr;
}

// The test for AnyReady comes first because the pick is dereferenced at once. GetForemostRow
// relies on it in the same way.
Plates PlateController::GetForemostLine() const { return AnyReady() ? GetLineOf(*GetAnyPlateSinceFront()) : Plates(); }

Plates PlateController::GetForemostRow() const {
  // A frontline of 4 plates gives row 2 when nobody is ready. With ready cards in several rows of
  // the foremost column, the row can differ from call to call, as the pick is random.
  return GetPlatesOnRow(AnyReady() ? GetAnyPlateSinceFront()->RowId() : static_cast<int>(frontlinePlates.size()) / 2);
}
