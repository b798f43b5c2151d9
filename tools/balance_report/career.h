#pragma once

#include <climits>
#include <functional>

#include "balance_report/scripted_player.h"

struct CareerWishes {
  double hours = 0;         // Of play.
  int lastStage = INT_MAX;  // It ends sooner when this boss has fallen.
};

// The days of a scripted player: two sittings of 45 minutes each.
class Career {
 public:
  Career(const CareerWishes& w, uint64_t seed, const ScriptedPlayer::Rules& rules) : player(seed, rules), wishes(w) {}

  bool PlayMinute();  // False when it is over.
  double Hours() const;
  int Day() const { return (sittings + 1) / 2; }  // From 1.
  bool IsDayOver() const { return sittings % 2 == 0 && IsSittingOver(); }
  // Up to this stage: how many runs in a row have ended short of the record.
  int LongestDrought(int lastStage) const;

  ScriptedPlayer player;
  std::function<void()> gameStarted = [] {};  // Anew, for a sitting: what listened to the game before hears no more.

 private:
  bool IsOver() const;
  bool IsSittingOver() const;
  void BeginSitting();

  CareerWishes wishes;
  int sittings = 0;
};
