#pragma once

#include <map>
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
  // The part of a run beyond eight tenths of the player's best stage, where something is at stake.
  struct Fight {
    double seconds = 0, secondsStuck = 0, secondsWiped = 0;  // Wiped: none of ours stands.
    double guestsSlain = 0, guestsSlainByTaps = 0;           // In whole healths of theirs.
    int deaths = 0;

    Fight Since(const Fight& earlier) const;
    double DeathsPerMinute() const;
    double StuckHandShare() const;
    double WipedShare() const;
    double TapShare() const;
  };
  const Fight& InFight() const { return fight; }
  const std::map<int, double>& SecondsToStage() const { return secondsToStage; }  // In the run at hand.
  int HighestBossBeaten() const { return highestBossBeaten; }  // Its stage. An absence may carry a run past one.
  std::string Report() const;

 private:
  struct BossFight {
    int stage;
    float seconds = 0;
    bool isWon = false;
  };
  void Watch(EndlessGameplay& mode);
  void ForgetBoss();
  void NoteStage(int stage);
  void OnGuestFell(const EndlessGameplay& mode);

  Ref<EndlessGameplay> watched;
  int waves = 0, wholeWaves = 0;
  bool isWaveUntouched = false;
  std::vector<BossFight> firstBossFights;
  int highestBossBeaten = 0;
  bool isAtNewBoss = false;
  Fight fight;
  bool isInFight = false;
  double lastHit = 0;
  std::map<int, double> secondsToStage;
  double runBegan = 0;
  double secondsPlayed = 0, secondsStuck = 0, secondsWithoutGuests = 0;
  std::vector<double> deathSeconds;
  int cardsPlayed = 0;
};
