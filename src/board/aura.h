#pragma once

#include <vector>

#include "board/plate_controller.h"
#include "records/battle_ids.h"

// One buff of an aura, in percent.
struct BuffTypePair {
  CardBuffType type = CardBuffType::Attack;
  double value = 0;
};

// A card's aura: where it reaches, and what it gives to whoever stands there.
struct BuffGig {
  std::vector<AffectDirection> directions;
  std::vector<BuffTypePair> buffs;
};

// Puts the aura of one card on the plates around it and takes it off again. Without an aura it does nothing.
class BuffGigHandler {
 public:
  // Finds the plates; forgets those of the former place.
  void Init(Plate& myPlate, const BuffGig* buff, PlateController& plateController);
  void DoBuff();
  void RemoveBuff();

  const BuffGig* Buff() const { return buff; }
  const Plates& AffectedPlates() const { return affectedPlates; }

 private:
  struct GivenBuff {
    Plate* plate;
    CardBuffType type;
    int id;
  };

  const BuffGig* buff = nullptr;
  Plates affectedPlates;  // Each once.
  std::vector<GivenBuff> currentBuffs;
};
