#pragma once

#include "board/stats/levelled_bonus.h"
#include "board/stats/pack_entries.h"
#include "modes/battle/game_controllers.h"

// What one node of the research tree does to a battle, and what its levels cost. It lives longer than any battle and is
// applied to each anew.
class TapChallengeUpgradeEffect : public LevelledBonus {
 public:
  TapChallengeUpgradeEffect() : LevelledBonus(BonusType::TapChallengeUpgrade) {}

  void Apply();  // Takes the place of an earlier application: nothing counts twice.
  void RecalBonus() override;
  virtual void Remove() { entries.Leave(); }

  virtual double GetBonusValue(int /*level*/) const { return 0; }
  virtual double GetShownValue(int level) const { return GetBonusValue(level); }              // The number in its text.
  virtual double GetUpgradeCost(int /*baseCost*/, int /*level*/) const { return Priceless; }  // Of buying this level.
  virtual double GetCumulativeCost(int /*baseCost*/, int level) const { return Priceless * level; }

  const GameControllers* controllers = nullptr;  // Of its owner.

 protected:
  virtual void Attach() {}  // Enters the battle, if that has what it strengthens.

  template <class T>
  T* Find() const {
    return controllers ? controllers->Find<T>() : nullptr;
  }

  PackEntries entries{*this};

 private:
  static constexpr double Priceless = 9999;
};
