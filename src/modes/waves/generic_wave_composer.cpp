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
#include "records/ids/card_ids.h"
#include "records/ids/endless_constants.h"

namespace {

// Strength creeps up with every wave, steps up at every MilestoneWave and leaps at every ThirdMilestoneWave.
constexpr double StatsFactorBase = 0.5, WaveDiffSmallMultiplier = 0.001;
constexpr int MilestoneWave = 25;
constexpr double EveryFiveStageMultiplier = 0.05, MilestoneBase = 1;
constexpr int ThirdMilestoneWave = 500;
constexpr double ThirdMilestoneMultiplier = 5, LeapBase = 2;

// Levels come a little faster beyond each of two marks.
constexpr int IndexPerLevel = 15;
constexpr int SecondIndexMilestone = 500, SecondIndexPerLevel = 13;
constexpr int ThirdIndexMilestone = 2500, ThirdIndexPerLevel = 12;

constexpr double BaseBossAttackMultiplier = 0.5, BossAttackMultiplier = 1.1, BossSecondAttackMultiplier = 5;
// 0.01f is a float on purpose: the double would make every boss a hair stronger.
constexpr double BaseBossHealthMultiplier = 1, BossHealthMultiplier = 0.01f, BossSecondHealthMultiplier = 0.5;

constexpr int FewestEnemies = 3, MostEnemies = 5;

void Scale(CardGameStats& stats, double attackFactor, double healthFactor) {
  stats.Attack().SetValue(std::max(Number(1), stats.Attack().Value() * attackFactor));
  stats.health.SetValue(stats.health.Value() * healthFactor);
}

}  // namespace

// --- The curve

int GenericWaveComposer::GetStage(int index) { return EndlessConstants::StageIndex(index) + 1; }

int GenericWaveComposer::GetMilestoneIndex(int index) { return index / MilestoneWave; }

int GenericWaveComposer::GetThirdMilestoneIndex(int index) { return index / ThirdMilestoneWave; }

double GenericWaveComposer::GetWaveSmallMultiplier(int index) {
  return index % MilestoneWave * WaveDiffSmallMultiplier;
}

double GenericWaveComposer::GetMultiplierByMilestone(int index) {
  return GetMilestoneIndex(index) * EveryFiveStageMultiplier;
}

double GenericWaveComposer::GetStatsFactor(int index) {
  const int leaps = GetThirdMilestoneIndex(index);
  const double leap = ThirdMilestoneMultiplier * leaps * std::pow(LeapBase, leaps);
  const double steps = GetMultiplierByMilestone(index) * (leaps + MilestoneBase);
  return leap + (GetWaveSmallMultiplier(index) + StatsFactorBase + steps);
}

int GenericWaveComposer::GetLevelIndex(int index) {
  if (index <= SecondIndexMilestone) return index / IndexPerLevel + 1;
  if (index <= ThirdIndexMilestone) {
    return GetLevelIndex(SecondIndexMilestone) + (index - SecondIndexMilestone) / SecondIndexPerLevel;
  }
  return GetLevelIndex(ThirdIndexMilestone) + (index - ThirdIndexMilestone) / ThirdIndexPerLevel;
}

double GenericWaveComposer::GetBossAttackMultiplier(int index) {
  return BaseBossAttackMultiplier + BossAttackMultiplier * (GetThirdMilestoneIndex(index) + 1) +
         BossSecondAttackMultiplier * (index / ThirdIndexMilestone);
}

double GenericWaveComposer::GetBossHealthMultiplier(int index) {
  return BaseBossHealthMultiplier +
         BossHealthMultiplier * (GetLevelIndex(index) * BossSecondHealthMultiplier + GetMilestoneIndex(index));
}

Number GenericWaveComposer::GetOneHealthAtIndex(int index) {
  const auto stats = MakeStats(CardId::NeuPizzaBoy, GetLevelIndex(index));
  return stats->health.Value() * GetStatsFactor(index);
}

// --- Waves

Plates GenericWaveComposer::SortToFront(Plates plates) {
  std::ranges::stable_sort(plates, std::greater<>(), &Plate::ColumnId);
  return plates;
}

std::shared_ptr<CardGameStats> GenericWaveComposer::MakeStats(CardId id, int level) {
  const CardStats* baseStats = CardFactory::Instance().GetBaseStats(id);
  if (!baseStats) throw std::logic_error("A wave needs " + ToName(id) + ", who is not in the catalogue");
  return std::make_shared<CardGameStats>(CardStatsComposer::CreateGameStats(level, *baseStats));
}

std::shared_ptr<WaveData> GenericWaveComposer::FetchNormalWaveData(int worldId, int index) const {
  const double factor = GetStatsFactor(index);
  const int count = plateController->TrimExcessCount(Random::Game().Int(FewestEnemies, MostEnemies + 1));
  std::vector<EnemyInWaveData> enemies;
  for (const Plate* plate : SortToFront(plateController->GetSomeEmptyPlate(count))) {
    const CardId id = Random::Game().Pick(EnemyTree::Normal(worldId));
    enemies.push_back({id, plate->Id(), MakeStats(id, GetLevelIndex(index))});
    Scale(*enemies.back().stats, factor, factor);
  }
  return std::make_shared<WaveData>(worldId, std::move(enemies));
}

std::shared_ptr<WaveData> GenericWaveComposer::FetchBossWaveData(int worldId, int index) const {
  const double factor = GetBossAttackMultiplier(index) * GetStatsFactor(index);
  BossWave boss = ComposeBossWave(Random::Game().Pick(EnemyTree::Boss(worldId)), *plateController, worldId, index);
  for (EnemyInWaveData& enemy : boss.enemies) {
    Scale(*enemy.stats, factor, CardIdentity::IsBoss(enemy.id) ? factor * GetBossHealthMultiplier(index) : factor);
  }
  auto wave = std::make_shared<WaveData>(worldId, std::move(boss.enemies));
  wave->bossBadgeId = boss.badge;
  return wave;
}

std::shared_ptr<WaveData> GenericWaveComposer::GenerateWaveData(int worldId, const CustomWave& script) const {
  std::vector<EnemyInWaveData> enemies;
  for (const CustomCardPlacement& card : script.cardPlacements) {
    const Plate* plate = plateController->GetPlate(card.colId, card.rowId);
    if (!plate) throw std::logic_error("A scripted wave puts " + ToName(card.id) + " where no plate stands");
    enemies.push_back({card.id, plate->Id(), MakeStats(card.id, card.level)});
    enemies.back().upgradeLevel = card.upgradeLevel;
    const double bossFactor = CardIdentity::IsBoss(card.id) ? script.bossHealthMultiplier : 1;
    Scale(*enemies.back().stats, card.statsFactor, card.statsFactor * bossFactor * script.healthFactor);
  }
  return std::make_shared<WaveData>(worldId, std::move(enemies));
}
