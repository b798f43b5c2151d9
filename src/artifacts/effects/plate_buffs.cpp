/*
 * Puts buffs of given types on chosen plates and keeps their ids, so that they can be changed and
 * removed later. Attach finds the player's plates and leaves the choice to the subclass, which
 * covers them. A recalculation then writes the values, and Remove takes the buffs off and forgets
 * the side.
 */
#include "artifacts/effects/plate_buffs.h"

#include "artifacts/artifact_controller.h"
#include "board/sides/hand_controller.h"

void PlateBuffs::Attach() {
  const auto* hand = controller->GetGameController<HandController>();
  if (!hand) return;
  side = hand->PlateController();
  AttachTo(*side);
}

void PlateBuffs::RecalBonus() {
  ArtifactEffect::RecalBonus();
  if (side) WriteAll();
}

void PlateBuffs::Remove() {
  if (side) {
    for (Plate* plate : side->ActivePlates()) Uncover(*plate);
  }
  plateBuffs.clear();
  side = nullptr;
  ArtifactEffect::Remove();
}

void PlateBuffs::Cover(Plate& plate) {
  // A second AddBuff would overwrite the stored id, and the first buff could no longer be removed.
  if (plateBuffs.contains(plate.Id())) return;
  for (const CardBuffType type : types) plateBuffs[plate.Id()][type] = {plate.AddBuff(type, 0), 0};
}

void PlateBuffs::Uncover(Plate& plate) {
  const auto entry = plateBuffs.extract(plate.Id());
  if (!entry) return;
  for (const auto& [type, buff] : entry.mapped()) plate.RemoveBuff(type, buff.id);
}

// The plate must be covered, or at() throws. An equal value leaves the plate alone.
void PlateBuffs::Write(Plate& plate, CardBuffType type, double value) {
  Buff& buff = plateBuffs.at(plate.Id()).at(type);
  if (std::exchange(buff.value, value) != value) plate.ModifyBuff(type, buff.id, value);
}

void PlateBuffs::WriteAll() {
  if (plateBuffs.empty()) return;
  for (const CardBuffType type : types) {
    const double value = ValueOf(type);
    for (const auto& [plateId, buffs] : plateBuffs) Write(side->GetPlate(plateId), type, value);
  }
}
