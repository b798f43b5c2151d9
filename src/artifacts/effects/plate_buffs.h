#pragma once

#include <map>

#include "artifacts/artifact_effect.h"
#include "board/plates/plate_controller.h"

// An artifact that puts buffs on some of the player's plates. They act on whichever card stands there.
class PlateBuffs : public ArtifactEffect {
 public:
  PlateBuffs(CostLine costs, std::vector<CardBuffType> buffed)
      : ArtifactEffect(std::move(costs)), types(std::move(buffed)) {}

  void RecalBonus() override;
  void Remove() override;

 protected:
  void Attach() override;
  virtual void AttachTo(PlateController& own) = 0;
  virtual double ValueOf(CardBuffType) const { return LevelValue(); }  // Asked only during a battle.

  void Cover(Plate& plate);  // Its buffs are 0 until they are written.
  void Uncover(Plate& plate);
  void Write(Plate& plate, CardBuffType type, double value);
  void WriteAll();
  int CoveredCount() const { return static_cast<int>(plateBuffs.size()); }

  Ref<PlateController> side;

 private:
  struct Buff {
    int id;
    double value;
  };

  std::vector<CardBuffType> types;
  std::map<int, std::map<CardBuffType, Buff>> plateBuffs;  // By the plate's id.
};
