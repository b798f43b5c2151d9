#pragma once

#include <string>
#include <vector>

#include "engine/base/ref.h"

class EndlessGameplay;

// Measures whether the endless battle feels like a fight: do waves stand, do bosses last, can cards be played?
class FightMeter {
 public:
  void Measure(EndlessGameplay& mode, float seconds);  // After each frame.

  double WholeWaveShare() const;  // Of the waves: all their guests had landed before the first one fell.
  double FairBossShare() const;   // Of the bosses that were met for the first time: 8 to 30 seconds.
  double StuckHandShare() const;  // Of the time: the hand is full, and none of its cards fits anywhere.
  int Deaths() const { return static_cast<int>(deathSeconds.size()); }  // Of own cards.
  int HighestBossBeaten() const { return highestBossBeaten; }  // Its stage. An absence may carry a run past one.
  std::string Report() const;

 private:
  struct BossFight {
    int stage;
    float seconds = 0;
    bool isWon = false;
  };
  void Watch(EndlessGameplay& mode);
  void OnGuestFell(const EndlessGameplay& mode);

  Ref<EndlessGameplay> watched;
  int waves = 0, wholeWaves = 0;
  bool isWaveUntouched = false;
  std::vector<BossFight> firstBossFights;
  int highestBossBeaten = 0;
  bool isAtNewBoss = false;
  double secondsPlayed = 0, secondsStuck = 0, secondsWithoutGuests = 0;
  std::vector<double> deathSeconds;
};
