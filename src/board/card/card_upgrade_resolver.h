#pragma once

#include <map>

#include "engine/base/ref.h"

class Plate;
class PlateController;

// Gives the player's cards what their upgrades have earned, from the moment at which they stand ready.
class CardUpgradeResolver : public Referable {
 public:
  void Init(PlateController& playerSide);

 private:
  void OnCardReady(Plate& plate);
  void OnCardsDictChanged();
  void TakeUpLevel(Plate& plate);

  Ref<PlateController> side;
  std::map<int, size_t> stepsInForce;  // Of the card on each plate.
};
