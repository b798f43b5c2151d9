#pragma once

#include <algorithm>
#include <limits>

#include "board/stats/bonus_pack.h"

// A bonus that grows with a level which the player has bought. A battle may count that level only up to a cap.
class LevelledBonus : public Bonus {
 public:
  using Bonus::Bonus;

  virtual void RecalBonus() = 0;  // Takes its value from the level that counts.

  int Level() const { return originLevel; }          // As bought.
  int CurrentLevel() const { return currentLevel; }  // As far as the battle lets it count.
  bool IsMaxed() const { return originLevel >= maxLevel; }
  void InitLevel(int level);
  bool SetLevel(int level);  // False above the maximum, and for the level that it has.
  int LevelCap() const { return levelCap; }
  void SetLevelCap(int cap);
  void UpdateLevelWithCap() { currentLevel = std::min(levelCap, originLevel); }

  int maxLevel = 1;

 private:
  int originLevel = 0;
  int currentLevel = 0;
  int levelCap = std::numeric_limits<int>::max();
};
