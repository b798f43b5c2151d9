#pragma once

#include <climits>

#include "balance_report/scripted_player.h"

struct CareerWishes {
  double hours = 0;         // Of play.
  int lastStage = INT_MAX;  // It ends sooner when this boss has fallen.
};

// Plays two sittings a day, and prints a line a day and a summary. False when the game has logged a warning.
[[nodiscard]] bool ReportCareer(const CareerWishes& wishes, uint64_t seed, const ScriptedPlayer::Rules& rules);
