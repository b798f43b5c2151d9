#include "balance_report/fight_meter.h"

#include <algorithm>
#include <cmath>

#include "board/sides/enemy_controller.h"
#include "board/sides/hand_controller.h"
#include "engine/base/format.h"
#include "modes/endless/endless_gameplay.h"

namespace {

constexpr float ShortestFairBoss = 8, LongestFairBoss = 30;

double Share(double part, double whole) { return whole > 0 ? part / whole : 0; }
int Percent(double share) { return static_cast<int>(std::lround(share * 100)); }

bool IsStuck(const HandController& hand) {
  const auto fits = [&](const Card* card) {
    return std::ranges::any_of(hand.PlateController().ActivePlates(),
                               [&](const Plate* plate) { return hand.CanPlace(*card, *plate); });
  };
  return hand.HandIsFull() && std::ranges::none_of(hand.Hand(), fits);
}

}  // namespace

void FightMeter::Watch(EndlessGameplay& mode) {
  watched = mode;
  isAtNewBoss = isWaveUntouched = false;
  EnemyController& enemy = *mode.Parts().enemy;
  enemy.NewWaveStarts.Add([this](WaveData&) { isWaveUntouched = true; });
  enemy.CardKilled.Add([this, &mode](Card&, bool isForced) {
    if (!isForced) OnGuestFell(mode);
  });
  enemy.BossWaveStarted.Add([this, &mode] {
    isAtNewBoss = firstBossFights.empty() || mode.StageId() > firstBossFights.back().stage;
    if (isAtNewBoss) firstBossFights.push_back({.stage = mode.StageId()});
  });
  enemy.WaveEnded.Add([this] { isAtNewBoss = false; });
  mode.BossWaveCleared.Add([this, &mode](BossBadgeId) {
    highestBossBeaten = std::max(highestBossBeaten, mode.StageId());
    if (isAtNewBoss) firstBossFights.back().isWon = true;
  });
  mode.Parts().hand->CardTrueKilled.Add([this](Card&, bool) { deathSeconds.push_back(secondsPlayed); });
}

void FightMeter::OnGuestFell(const EndlessGameplay& mode) {
  if (!std::exchange(isWaveUntouched, false)) return;
  EnemyController& enemy = *mode.Parts().enemy;
  const auto others = std::ranges::count_if(enemy.PlateController().ActivePlates(), &Plate::IsReady);
  ++waves;
  if (others >= enemy.CurrentWave()->enemiesLeft) ++wholeWaves;
}

void FightMeter::Measure(EndlessGameplay& mode, float seconds) {
  if (watched.Get() != &mode) Watch(mode);
  secondsPlayed += seconds;
  if (isAtNewBoss) firstBossFights.back().seconds += seconds;
  if (IsStuck(*mode.Parts().hand)) secondsStuck += seconds;
  if (!mode.GetEnemyPlateController().AnyReady()) secondsWithoutGuests += seconds;
}

double FightMeter::WholeWaveShare() const { return Share(wholeWaves, waves); }

double FightMeter::FairBossShare() const {
  const auto fair = std::ranges::count_if(firstBossFights, [](const BossFight& fight) {
    return fight.isWon && fight.seconds >= ShortestFairBoss && fight.seconds <= LongestFairBoss;
  });
  return Share(static_cast<double>(fair), static_cast<double>(firstBossFights.size()));
}

double FightMeter::StuckHandShare() const { return Share(secondsStuck, secondsPlayed); }

std::string FightMeter::Report() const {
  std::string fights;
  for (const BossFight& fight : firstBossFights) {
    fights += Format(" {0}:{1}", fight.stage, fight.isWon ? std::to_string(std::lround(fight.seconds)) : "lost");
  }
  const std::string firstDeath =
      deathSeconds.empty() ? "" : Format(", the first in minute {0}", static_cast<int>(deathSeconds[0] / 60) + 1);
  return Format("waves that stood together before one fell: {0} % (their side was empty {1} % of the time)\n",
                Percent(WholeWaveShare()), Percent(Share(secondsWithoutGuests, secondsPlayed))) +
         Format("new bosses that took 8 to 30 seconds: {0} % (stage:seconds{1})\n", Percent(FairBossShare()), fights) +
         Format("hand full of unplayable cards: {0} % of the time ({1} of ours fell{2})\n", Percent(StuckHandShare()),
                Deaths(), firstDeath);
}
