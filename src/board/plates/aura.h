#pragma once

#include <vector>

#include "board/plates/plate_controller.h"
#include "cards/catalogue/card_data.h"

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
