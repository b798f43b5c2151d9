#include "modes/waves/generic_wave_composer.h"

#include <algorithm>
#include <cmath>
#include <stdexcept>

#include "board/plates/plate_controller.h"
#include "cards/catalogue/card_factory.h"
#include "cards/catalogue/card_identity.h"
#include "engine/base/random.h"
#include "modes/waves/boss_waves.h"
#include "modes/waves/custom_wave.h"
#include "modes/waves/enemy_tree.h"

namespace {

constexpr int MilestoneWave = 25;
constexpr int ThirdMilestoneWave = 500;

void Scale(CardGameStats& stats, double attackFactor, double healthFactor) {
  stats.Attack().SetValue(std::max(Number(1), stats.Attack().Value() * attackFactor));
  stats.health.SetValue(stats.health.Value() * healthFactor);
}

// The front column comes first.
Plates SortToFront(Plates plates) {
  std::stable_sort(plates.begin(), plates.end(),
                   [](const Plate* a, const Plate* b) { return a->ColumnId() > b->ColumnId(); });
  return plates;
}

}  // namespace

double GenericWaveComposer::GetStatsFactor(int index) {
  const int leaps = index / ThirdMilestoneWave;
  const double leap = 5.0 * leaps * std::pow(2.0, leaps);
  return leap + (index % MilestoneWave * 0.001 + 0.5 + index / MilestoneWave * 0.05 * (leaps + 1.0));
}

int GenericWaveComposer::GetLevelIndex(int index) {
  if (index <= 500) return index / 15 + 1;
  if (index <= 2500) return GetLevelIndex(500) + (index - 500) / 13;
  return GetLevelIndex(2500) + (index - 2500) / 12;
}

double GenericWaveComposer::GetBossAttackMultiplier(int index) {
  return 0.5 + 1.1 * (index / ThirdMilestoneWave + 1) + 5.0 * (index / 2500);
}

double GenericWaveComposer::GetBossHealthMultiplier(int index) {
  constexpr double Step = 0.01f;
  return 1 + Step * (GetLevelIndex(index) * 0.5 + index / MilestoneWave);
}

Number GenericWaveComposer::GetOneHealthAtIndex(int index) {
  const auto stats = MakeStats(CardId::NeuPizzaBoy, GetLevelIndex(index));
  return stats->health.Value() * GetStatsFactor(index);
}

std::shared_ptr<CardGameStats> GenericWaveComposer::MakeStats(CardId id, int level) {
  const CardStats* baseStats = CardFactory::Instance().GetBaseStats(id);
  if (!baseStats) throw std::logic_error("A wave needs " + ToName(id) + ", who is not in the catalogue");
  return std::make_shared<CardGameStats>(CardStatsComposer::CreateGameStats(level, *baseStats));
}

std::shared_ptr<WaveData> GenericWaveComposer::FetchNormalWaveData(const PlateController& plates, int worldId,
                                                                   int index) {
  const double factor = GetStatsFactor(index);
  const int count = plates.TrimExcessCount(Random::Game().Int(3, 6));
  std::vector<EnemyInWaveData> enemies;
  for (const Plate* plate : SortToFront(plates.GetSomeEmptyPlate(count))) {
    const CardId id = Random::Game().Pick(EnemyTree::Normal(worldId));
    enemies.push_back({id, plate->Id(), MakeStats(id, GetLevelIndex(index))});
    Scale(*enemies.back().stats, factor, factor);
  }
  return std::make_shared<WaveData>(worldId, std::move(enemies));
}

std::shared_ptr<WaveData> GenericWaveComposer::FetchBossWaveData(const PlateController& plates, int worldId,
                                                                 int index) {
  const double factor = GetBossAttackMultiplier(index) * GetStatsFactor(index);
  BossWave boss = ComposeBossWave(Random::Game().Pick(EnemyTree::Boss(worldId)), plates, worldId, index);
  for (EnemyInWaveData& enemy : boss.enemies) {
    Scale(*enemy.stats, factor, CardIdentity::IsBoss(enemy.id) ? factor * GetBossHealthMultiplier(index) : factor);
  }
  auto wave = std::make_shared<WaveData>(worldId, std::move(boss.enemies));
  wave->bossBadgeId = boss.badge;
  return wave;
}

std::shared_ptr<WaveData> GenericWaveComposer::GenerateWaveData(const PlateController& plates, int worldId,
                                                                const CustomWave& script) {
  std::vector<EnemyInWaveData> enemies;
  for (const CustomCardPlacement& card : script.cardPlacements) {
    const Plate* plate = plates.GetPlate(card.colId, card.rowId);
    if (!plate) throw std::logic_error("A scripted wave puts " + ToName(card.id) + " where no plate stands");
    enemies.push_back({card.id, plate->Id(), MakeStats(card.id, card.level)});
    enemies.back().upgradeLevel = card.upgradeLevel;
    const double bossFactor = CardIdentity::IsBoss(card.id) ? script.bossHealthMultiplier : 1;
    Scale(*enemies.back().stats, card.statsFactor, card.statsFactor * bossFactor * script.healthFactor);
  }
  return std::make_shared<WaveData>(worldId, std::move(enemies));
}
