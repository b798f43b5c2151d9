#include "board/sides/wave_data.h"

#include <algorithm>

#include "board/card/card.h"
#include "board/sides/enemy_controller.h"

WaveData::WaveData(int world, std::vector<EnemyInWaveData> planned)
    : worldId(world), enemies(std::move(planned)), enemiesLeft(static_cast<int>(enemies.size())) {}

void WaveData::StartWave(EnemyController& side) { enemyController = side; }

void WaveData::CheckEndWave() {
  if (IsOver()) EndWave();
}

void WaveData::EndWave() { enemyController->OnWaveEnded(); }

void WaveData::AddCreatedEnemy(Card& card) {
  createdEnemies.emplace_back(card);
  ++enemiesLeft;
}

bool WaveData::Has(const Card& card) const {
  return std::ranges::count(enemies, card.SharedStats(), &EnemyInWaveData::stats) > 0 ||
         std::ranges::any_of(createdEnemies, [&](const UseRef<Card>& created) { return created == &card; });
}

void WaveData::AnyCardDied(Card& card) {
  if (!Has(card)) return;
  --enemiesLeft;
  std::erase_if(createdEnemies, [&](const UseRef<Card>& created) { return !created || created == &card; });
}

void WaveData::SetCardIgnoredCalculation(int plateId) {
  for (EnemyInWaveData& enemy : enemies) enemy.ignoreCalculation |= enemy.plateId == plateId;
}

int WaveData::GetEnemyUpgradeLevel(int plateId) const {
  const auto enemy = std::ranges::find(enemies, plateId, &EnemyInWaveData::plateId);
  return enemy == enemies.end() ? 1 : enemy->upgradeLevel;
}

void WaveData::Renew() {
  enemiesLeft = static_cast<int>(enemies.size());
  createdEnemies.clear();
  isAbandoned = false;
  for (EnemyInWaveData& enemy : enemies) {
    enemy.ignoreCalculation = false;
    enemy.stats->health.SetCurrentValue(enemy.stats->health.MaxValue());
  }
}

Number WaveData::Total(const Number& (NumberValueMag::*value)() const) const {
  Number total;
  for (const EnemyInWaveData& enemy : enemies) {
    if (!enemy.ignoreCalculation) total += (enemy.stats->health.*value)();
  }
  for (const UseRef<Card>& card : createdEnemies) {
    if (card) total += (card->Stats().health.*value)();
  }
  return total;
}

Number WaveData::TotalCurrentHealth() const { return Total(&NumberValueMag::CurrentValue); }
Number WaveData::TotalMaxHealth() const { return Total(&NumberValueMag::MaxValue); }
