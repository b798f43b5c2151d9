#pragma once

#include <functional>

#include "engine/component.h"
#include "records/battle_ids.h"

class PlateController;

// What a mode asks of the player's taps.
class TapAttack : public Component {
 public:
  virtual void Init(PlateController& target, PlateController& player) = 0;
  virtual void SetTapLevel(int level) = 0;
  virtual int AddTapBuff(CardBuffType type, double value, BonusType source) = 0;
  virtual void ModifyTapBuff(CardBuffType type, int id, double value) = 0;

  std::function<bool()> preTapCheck;  // Set by the mode: false refuses the tap.
};
