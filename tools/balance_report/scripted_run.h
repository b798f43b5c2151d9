#pragma once

#include <array>
#include <cmath>

#include "balance_report/scripted_hands.h"

class EndlessGameplay;

// What a scripted player does in the endless battle beside playing cards: he spends brains, goes back to bosses,
// catches every other dog, picks endless cards and uses the clock warper.
class ScriptedRun {
 public:
  struct Rules {
    ScriptedHands::Rules hands{};
    std::array<int, 3> boosts = {1, 1, 1};  // How share levels are dealt out: health, damage, taps.
    bool keepsRoom = true;  // For the kinds of his deck that are not on the board yet, while nobody falls.
  };
  ScriptedRun(EndlessGameplay& battle, const Rules& r);
  ScriptedRun(const ScriptedRun&) = delete;

  void Act(float seconds);  // After each frame.
  float SecondsInStage() const { return secondsInStage; }

 private:
  void LookAround();
  void SpendBrains();
  void CatchDog();

  EndlessGameplay& mode;
  Rules rules;
  ScriptedHands hands;
  float untilLook = 0;
  float secondsAwayFromBoss = 0, secondsInStage = 0, secondsSinceLoss = HUGE_VALF;
  int furthestStage = 0;
  size_t cardsOnBoard = 0;
  size_t nextBoost = 0;
  bool isDogSeen = false, wantsDog = false;
};
