#pragma once

#include <array>
#include <climits>
#include <cstddef>

#include "balance_report/scripted_hands.h"

class EndlessGameplay;

// What a scripted player does in the endless battle beside playing cards: he spends brains, goes back to bosses,
// catches every other dog, picks run cards, casts arcana and uses the clock warper.
class ScriptedRun {
 public:
  struct Rules {
    ScriptedHands::Rules hands{.keepsRoom = true, .regroups = true};
    std::array<int, 3> boosts = {1, 1, 1};  // How share levels are dealt out: health, damage, taps.
    int lastStageOfCards = INT_MAX;         // Beyond it he neither draws nor plays any.
    int record = 0;                         // The furthest stage at which a run of his has ended.
  };
  ScriptedRun(EndlessGameplay& battle, const Rules& r);
  ScriptedRun(const ScriptedRun&) = delete;

  void Act(float seconds);  // After each frame.
  float SecondsInStage() const { return secondsInStage; }

 private:
  void LookAround();
  void FightForRecord();
  void SpendBrains();
  void CatchDog();

  EndlessGameplay& mode;
  Rules rules;
  ScriptedHands hands;
  float untilLook = 0;
  float secondsAwayFromBoss = 0, secondsInStage = 0;
  int furthestStage = 0;
  size_t nextBoost = 0;
  bool isDogSeen = false, wantsDog = false, wantsArcanum = false;
};
