#pragma once

#include <span>
#include <vector>

#include "board/sides/wave_data.h"

class BossWaveComposer;
class PlateController;

// How the wave of one boss is put together.
struct BossRecipe {
  CardId boss;
  BossBadgeId badge;
  void (*compose)(BossWaveComposer& wave);
};
std::span<const BossRecipe> BossRecipes();

// Whom a boss brings along and where they stand, with the stats of their level. Whoever makes the wave scales them.
struct BossWave {
  BossBadgeId badge = BossBadgeId::Undefined;  // For beating it.
  std::vector<EnemyInWaveData> enemies;
};
BossWave ComposeBossWave(CardId boss, const PlateController& plates, int worldId, int index);
