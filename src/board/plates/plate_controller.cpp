#include "board/plates/plate_controller.h"

#include <algorithm>

#include "board/card/card.h"

void PlateController::Awake() {
  BuildPlates();
  LinkPlates();
}

void PlateController::BuildPlates() {
  activePlatesOrdered.resize(static_cast<size_t>(grid.horizontalCount) + 1);
  for (size_t i = 0; i < grid.locsActive.size(); ++i) {
    if (grid.locsActive[i] == 0) continue;
    const int column = static_cast<int>(i) % grid.horizontalCount;
    const int row = static_cast<int>(i) / grid.horizontalCount;
    Node& place = node.Build("Plate_" + std::to_string(i), [&](Node& built) {
      built.position = grid.spacing * Vec2{static_cast<float>(column), static_cast<float>(row)};
      built.position.x += grid.shear * static_cast<float>(row);
      Plate& plate = built.Add<Plate>();
      plate.Init(*this, ActivePlateCount(), column, row);
      activePlates.push_back(&plate);
      activePlatesOrdered[static_cast<size_t>(column)].push_back(&plate);
      if (grid.platePrefab) grid.platePrefab(built);
    });
    Plate& plate = *place.Get<Plate>();
    plate.Touched.Add([this](Plate& touched) { PlateTouched.Raise(touched); });
    plate.PointerUpped.Add([this](Plate& touched) { PlatePointerUpped.Raise(touched); });
    plate.ModifiedByBuff.Add([this](CardBuffType type) { AnyPlateModifiedByBuff.Raise(type); });
    plate.Damaged.Add(
        [this](Plate& hit, DamageInfo& damage, Plate* source) { PlateDamaged.Raise(hit, damage, source); });
  }
  SetPlatesTouchable(false);
}

void PlateController::LinkPlates() {
  for (Plate* plate : activePlates) {
    for (Plate* other : GetPlatesOnRow(plate->RowId())) {
      if (other->ColumnId() > plate->ColumnId()) plate->frontPlatesEX.push_back(other);
      if (other->ColumnId() < plate->ColumnId()) plate->backPlatesEX.push_back(other);
    }
    std::ranges::reverse(plate->backPlatesEX);  // The nearest first.
    for (Plate* other : GetPlatesOnCol(plate->ColumnId())) {
      if (other->RowId() < plate->RowId()) plate->upPlatesEX.push_back(other);  // From the top row on.
      if (other->RowId() > plate->RowId()) plate->downPlatesEX.push_back(other);
    }
    plate->frontPlate = GetPlate(plate->ColumnId() + 1, plate->RowId());
    plate->backPlate = GetPlate(plate->ColumnId() - 1, plate->RowId());
    plate->upPlate = GetPlate(plate->ColumnId(), plate->RowId() - 1);
    plate->downPlate = GetPlate(plate->ColumnId(), plate->RowId() + 1);

    Plates& cross = crossPlates.emplace_back(Plates{plate});
    for (const Plates* line : {&plate->upPlatesEX, &plate->downPlatesEX, &plate->frontPlatesEX, &plate->backPlatesEX}) {
      cross.insert(cross.end(), line->begin(), line->end());
    }
  }
  for (int column = 0; column < grid.horizontalCount; ++column) {
    Plates& line = column == grid.horizontalCount - 1 ? frontlinePlates : backlinePlates;
    for (Plate* plate : GetPlatesOnCol(column)) line.push_back(plate);
  }
}

const Plates& PlateController::GetCrossPlates(const Plate& centre) const {
  return crossPlates[static_cast<size_t>(centre.Id())];
}

int PlateController::EmptyPlatesLeft() const {
  return static_cast<int>(
      std::count_if(activePlates.begin(), activePlates.end(), [](Plate* p) { return p->IsEmpty(); }));
}

bool PlateController::AnyReady() const {
  return std::any_of(activePlates.begin(), activePlates.end(), [](Plate* plate) { return plate->IsReady(); });
}

bool PlateController::IsInFrontLine(int plateId) const {
  return GetPlate(plateId).ColumnId() == grid.horizontalCount - 1;
}

Vec2 PlateController::Center(const Plates& plates) {
  Vec2 sum;
  for (const Plate* plate : plates) sum += plate->Position();
  return sum * (1.f / static_cast<float>(std::max<size_t>(1, plates.size())));
}

void PlateController::CardEnter(Card& card, int plateId) {
  Plate& plate = GetPlate(plateId);
  plate.Occupy(card);
  card.LinkBuff(plate.plateBuffs);
  card.LinkBuff(globalBuffs);
  card.InitWithFirstBuffs();
}

void PlateController::CardReady(Plate& plate) {
  PlatesModified.Raise(plate.CardId());
  CardReadyEnteredPlate.Raise(plate);
}

void PlateController::CardRemove(Plate& plate) {
  const CardId id = plate.CardId();
  plate.Target()->ClearLinkedBuffs();
  plate.Leave();
  PlatesModified.Raise(id);
  CardRemoved.Raise(plate, id);
}

void PlateController::SetPlatesTouchable(bool value) {
  for (Plate* plate : activePlates) plate->SetPlateTouchable(value);
}

int PlateController::AddGlobalBuff(CardBuffType type, double value, BonusType bonusType) {
  return globalBuffs.AddBuff(type, value, bonusType);
}

void PlateController::RemoveGlobalBuff(CardBuffType type, int id) { globalBuffs.RemoveBuff(type, id); }

void PlateController::ModifyGlobalBuff(CardBuffType type, int id, double value) {
  globalBuffs.ModifyBuff(type, id, value);
  AnyPlateModifiedByBuff.Raise(type);
}
