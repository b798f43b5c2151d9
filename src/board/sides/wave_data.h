#pragma once

#include <memory>
#include <vector>

#include "board/stats/stats.h"
#include "core/util/object_pool.h"
#include "records/ids/battle_ids.h"
#include "records/ids/card_kinds.h"

class Card;
class EnemyController;

// One planned enemy. The card on the board lives on this very stats record, so the wave always knows its health.
struct EnemyInWaveData {
  CardId id = NoCard;
  int plateId = 0;
  std::shared_ptr<CardGameStats> stats;
  bool ignoreCalculation = false;  // Another card has taken its plate.
  int upgradeLevel = 1;
};

// One wave: who comes, and how many are left.
class WaveData {
 public:
  WaveData(int world, std::vector<EnemyInWaveData> planned);

  void StartWave(EnemyController& side);
  void AddCreatedEnemy(Card& card);  // Summoned while the wave runs.
  void AnyCardDied(Card& card);      // One that has outlived an earlier wave does not count.
  bool IsOver() const { return enemiesLeft <= 0; }
  void CheckEndWave();  // Tells its side when nobody is left.
  void SetCardIgnoredCalculation(int plateId);
  int GetEnemyUpgradeLevel(int plateId) const;
  void Renew();  // To be played once more.

  Number TotalCurrentHealth() const;
  Number TotalMaxHealth() const;

  int worldId = 0;
  BossBadgeId bossBadgeId = BossBadgeId::Undefined;
  std::vector<EnemyInWaveData> enemies;
  std::vector<UseRef<Card>> createdEnemies;
  int enemiesLeft = 0;
  bool isAbandoned = false;  // Taken off the board before it was beaten.

 private:
  void EndWave();
  bool Has(const Card& card) const;
  Number Total(const Number& (NumberValueMag::*value)() const) const;

  Ref<EnemyController> enemyController;
};
