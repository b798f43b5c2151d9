#include "board/stats/levelled_bonus.h"

void LevelledBonus::InitLevel(int level) {
  originLevel = level;
  UpdateLevelWithCap();
}

bool LevelledBonus::SetLevel(int level) {
  if (level > maxLevel || level == originLevel) return false;
  InitLevel(level);
  RecalBonus();
  return true;
}

void LevelledBonus::SetLevelCap(int cap) {
  if (cap == levelCap) return;
  levelCap = cap;
  UpdateLevelWithCap();
  RecalBonus();
}
