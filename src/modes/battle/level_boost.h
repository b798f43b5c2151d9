#pragma once

#include <map>
#include <string>

#include "engine/base/ref.h"
#include "records/ids/endless_ids.h"

class PlateController;
class TapController;

// Levels of the three boosts, as they are saved.
struct LevelBoostRawData {
  int boostHealth = 0;
  int boostSkorDamage = 0;
  int boostTap = 0;
};

// Every share level that is bought strengthens one of three things: the health or the damage of the player's cards, or
// the taps.
class LevelBoost {
 public:
  void Init(PlateController& playerSide, TapController& tapController);

  int GetTypeLevel(LevelBoostType type) const;
  double GetValue(LevelBoostType type) const;  // Percent.
  int GetValueInt(LevelBoostType type) const;
  std::string GetString(LevelBoostType type) const;  // "+7.5%"
  void SetLevel(LevelBoostType type, int value);
  void AddLevel(LevelBoostType type, int value) { SetLevel(type, GetTypeLevel(type) + value); }

  LevelBoostRawData ToRawData() const;
  void SetRawData(const LevelBoostRawData& data);

 private:
  void InitBoost();
  void OnBoostModified(LevelBoostType type);

  std::map<LevelBoostType, int> levels;
  std::map<LevelBoostType, int> buffIds;
  Ref<PlateController> side;
  Ref<TapController> tap;
};
