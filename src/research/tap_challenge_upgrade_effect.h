#pragma once

#include <algorithm>
#include <limits>

#include "board/stats/pack_entries.h"
#include "modes/battle/game_controllers.h"

// What one node of the research tree does to a battle, and what its levels cost. It lives longer than any battle and is
// applied to each anew.
class TapChallengeUpgradeEffect : public Bonus {
 public:
  TapChallengeUpgradeEffect() : Bonus(BonusType::TapChallengeUpgrade) {}

  void Apply();  // Takes the place of an earlier application: nothing counts twice.
  virtual void RecalBonus();
  virtual void Remove() { entries.Leave(); }

  virtual double GetBonusValue(int /*level*/) const { return 0; }
  virtual double GetShownValue(int level) const { return GetBonusValue(level); }              // The number in its text.
  virtual double GetUpgradeCost(int /*baseCost*/, int /*level*/) const { return Priceless; }  // Of buying this level.
  virtual double GetCumulativeCost(int /*baseCost*/, int level) const { return Priceless * level; }

  int Level() const { return originLevel; }          // As bought.
  int CurrentLevel() const { return currentLevel; }  // As far as the battle lets it count.
  bool IsMaxed() const { return originLevel >= maxLevel; }
  void InitLevel(int level);
  bool SetLevel(int level);  // False above the maximum, and for the level that it has.
  int LevelCap() const { return levelCap; }
  void SetLevelCap(int cap);
  void UpdateLevelWithCap() { currentLevel = std::min(levelCap, originLevel); }

  int maxLevel = 1;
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

  int originLevel = 0;
  int currentLevel = 0;
  int levelCap = std::numeric_limits<int>::max();
};
