#pragma once

#include <map>
#include <vector>

#include "cards/catalogue/card_data.h"
#include "engine/base/ref.h"

class Plate;
class PlateController;

// Gives the player's cards what their upgrades have earned, from the moment at which they stand ready.
class CardUpgradeResolver : public Referable {
 public:
  // One step of a card's level, for the card that stands on a plate. Off at first.
  class PlateUpgradeCardData {
   public:
    PlateUpgradeCardData(Plate& plate, const CardUpgradeData& step);
    void SetValue(bool toActive);

   private:
    Ref<Plate> plate;
    CardUpgradeType type;
    double value;
    bool active = false;
    int buffId = 0;
  };
  using Steps = std::vector<PlateUpgradeCardData>;

  // These two serve any side, whoever knows its levels.
  static Steps StepsOf(Plate& plate);             // All steps of the card there.
  static void SetLevel(Steps& steps, int level);  // None is on at level 1, then one more at each.

  void Init(PlateController& playerSide);
  void Remove();
  void CardReadyEntered();  // No card gets anything new from now on.

 private:
  void OnCardReady(Plate& plate);
  void OnCardLeaved(Plate& plate);
  void OnCardsDictChanged();
  void TakeUpLevel(Plate& plate);

  Ref<PlateController> side;
  std::map<int, Steps> plateBuffDict;  // Of the card on each plate.
};
