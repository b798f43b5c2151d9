#include "meta/away/offline_simulation.h"

#include <algorithm>

#include "board/drops/brains_composer.h"
#include "modes/waves/generic_wave_composer.h"
#include "records/ids/endless_constants.h"

using EndlessConstants::wavePerStage;

namespace {

constexpr int EnemiesPerStage = 4 * wavePerStage;
constexpr int BossHealthInEnemies = 4;
constexpr double MinimumTimePerWave = 0.6;  // Seconds for each enemy.
constexpr double BossWaveTimerThreshold = 35;

}  // namespace

OfflineSimulation::OfflineSimulation(const Run& start)
    : run(start),
      secondsLeft(std::min(start.elapsedTime, MaximumElapsedTime)),
      currentIndex(start.index - start.index % wavePerStage) {}

int OfflineSimulation::StagesCleared() const { return (currentIndex - run.index) / wavePerStage; }

bool OfflineSimulation::ClearNextStage() {
  // One stage later than the run meets its boss: an absence can carry it past one. The balance counts on that.
  const int bossIndex = run.stagePerBoss * wavePerStage;
  const bool isBoss = currentIndex != 0 && bossIndex > 0 && currentIndex % bossIndex == 0;
  const Number health = GenericWaveComposer::GetOneHealthAtIndex(currentIndex) *
                        (run.enemyHealthFactor * (isBoss ? BossHealthInEnemies : EnemiesPerStage));
  if (run.totalDPS.IsZero()) return false;
  // As a Number: a time that a double cannot hold would read as none.
  const Number needed = health / run.totalDPS;
  if (needed >= Number(secondsLeft) || (isBoss && needed > Number(BossWaveTimerThreshold))) return false;
  const double seconds = std::max(needed.ToDouble(), EnemiesPerStage * MinimumTimePerWave);
  if (seconds >= secondsLeft) return false;

  secondsLeft -= seconds;
  const Number brains = BrainsComposer::GetBrainsValue(currentIndex);
  totalBrainReward += isBoss ? brains * run.bossBrainsGain : brains * EnemiesPerStage * run.brainsGain;
  currentIndex += wavePerStage;
  return true;
}
