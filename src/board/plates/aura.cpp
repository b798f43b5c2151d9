#include "board/plates/aura.h"

#include <algorithm>

namespace {

Plates PlatesReached(AffectDirection direction, Plate& from, const PlateController& side) {
  const auto single = [](Plate* plate) { return plate ? Plates{plate} : Plates(); };
  switch (direction) {
    case AffectDirection::Global:
      return side.ActivePlates();
    case AffectDirection::Front:
      return single(from.frontPlate);
    case AffectDirection::FrontEX:
      return from.frontPlatesEX;
    case AffectDirection::Back:
      return single(from.backPlate);
    case AffectDirection::BackEX:
      return from.backPlatesEX;
    case AffectDirection::Up:
      return single(from.upPlate);
    case AffectDirection::UpEX:
      return from.upPlatesEX;
    case AffectDirection::Down:
      return single(from.downPlate);
    case AffectDirection::DownEX:
      return from.downPlatesEX;
    case AffectDirection::Frontline:
      return side.FrontlinePlates();
    case AffectDirection::Backline:
      return side.BacklinePlates();
    case AffectDirection::Self:
      return {&from};
  }
  return {};
}

}  // namespace

void BuffGigHandler::Init(Plate& myPlate, const BuffGig* newBuff, PlateController& plateController) {
  buff = newBuff;
  affectedPlates.clear();
  currentBuffs.clear();
  if (!buff) return;
  for (const AffectDirection direction : buff->directions) {
    for (Plate* plate : PlatesReached(direction, myPlate, plateController)) {
      if (std::find(affectedPlates.begin(), affectedPlates.end(), plate) == affectedPlates.end()) {
        affectedPlates.push_back(plate);
      }
    }
  }
}

void BuffGigHandler::DoBuff() {
  for (Plate* plate : affectedPlates) {
    for (const BuffTypePair& pair : buff->buffs) {
      currentBuffs.push_back({plate, pair.type, plate->AddBuff(pair.type, pair.value)});
    }
  }
}

void BuffGigHandler::RemoveBuff() {
  for (const GivenBuff& given : std::exchange(currentBuffs, {})) given.plate->RemoveBuff(given.type, given.id);
}
