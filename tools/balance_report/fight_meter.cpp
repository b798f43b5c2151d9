#include "balance_report/fight_meter.h"

#include <algorithm>
#include <cmath>

#include "board/card/card.h"
#include "board/sides/enemy_controller.h"
#include "board/sides/hand_controller.h"
#include "data/player.h"
#include "engine/base/format.h"
#include "modes/endless/endless_gameplay.h"
#include "records/ids/endless_constants.h"

namespace {

constexpr double FightBegins = 0.8;  // Of the best stage.
constexpr float ShortestFairBoss = 8, LongestFairBoss = 30;

double Share(double part, double whole) { return whole > 0 ? part / whole : 0; }
int Percent(double share) { return static_cast<int>(std::lround(share * 100)); }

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
  enemy.NewCardCreated.Add([this](Card& guest) {
    guest.Damaged.Add(
        [this](const DamagedInfo& hit) { lastHit = (hit.value / hit.card->Stats().health.MaxValue()).ToDouble(); });
  });
  enemy.PlateController().PlateDamaged.Add([this](Plate&, DamageInfo&, Plate* attacker) {
    if (!isInFight) return;
    fight.guestsSlain += lastHit;
    if (!attacker) fight.guestsSlainByTaps += lastHit;
  });
  mode.Parts().hand->CardPlacedOnPlate.Add([this](Card&) { ++cardsPlayed; });
  mode.Parts().hand->CardTrueKilled.Add([this](Card&, bool isForced) {
    if (isForced) return;
    deathSeconds.push_back(secondsPlayed);
    if (isInFight) ++fight.deaths;
  });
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
  NoteStage(mode.StageId());
  if (isAtNewBoss && mode.overrideBossTimerEnd) ForgetBoss();
  if (isAtNewBoss) firstBossFights.back().seconds += seconds;
  const HandController& hand = *mode.Parts().hand;
  const double stuck = hand.HandIsStuck() ? seconds : 0;
  secondsStuck += stuck;
  if (isInFight) {
    fight.seconds += seconds;
    fight.secondsStuck += stuck;
    if (!hand.PlateController().AnyReady()) fight.secondsWiped += seconds;
  }
  if (!mode.GetEnemyPlateController().AnyReady()) secondsWithoutGuests += seconds;
}

// The lessons have one that nobody can beat.
void FightMeter::ForgetBoss() {
  firstBossFights.pop_back();
  isAtNewBoss = false;
}

void FightMeter::NoteStage(int stage) {
  const bool isNewRun = stage <= 1 && secondsToStage.size() > 1;
  if (isNewRun) secondsToStage.clear();
  if (secondsToStage.empty()) runBegan = secondsPlayed;
  secondsToStage.try_emplace(stage, secondsPlayed - runBegan);
  isInFight = stage >= FightBegins * EndlessConstants::StageIndex(Player().Data().maxEndlessIndex);
}

FightMeter::Fight FightMeter::Fight::Since(const Fight& earlier) const {
  return {.seconds = seconds - earlier.seconds,
          .secondsStuck = secondsStuck - earlier.secondsStuck,
          .secondsWiped = secondsWiped - earlier.secondsWiped,
          .guestsSlain = guestsSlain - earlier.guestsSlain,
          .guestsSlainByTaps = guestsSlainByTaps - earlier.guestsSlainByTaps,
          .deaths = deaths - earlier.deaths};
}

double FightMeter::Fight::DeathsPerMinute() const { return Share(deaths, seconds / 60); }
double FightMeter::Fight::StuckHandShare() const { return Share(secondsStuck, seconds); }
double FightMeter::Fight::WipedShare() const { return Share(secondsWiped, seconds); }
double FightMeter::Fight::TapShare() const { return Share(guestsSlainByTaps, guestsSlain); }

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
         Format("hand full of unplayable cards: {0} % of the time ({1} cards played, {2} of ours fell{3})\n",
                Percent(StuckHandShare()), cardsPlayed, Deaths(), firstDeath) +
         Format(
             "beyond eight tenths of his best stage, in {0} minutes: {1:0.0} of ours fell a minute, "
             "none stood {2} % of the time, the hand was stuck {3} %, taps dealt {4} % of the damage\n",
             std::lround(fight.seconds / 60), fight.DeathsPerMinute(), Percent(fight.WipedShare()),
             Percent(fight.StuckHandShare()), Percent(fight.TapShare()));
}
