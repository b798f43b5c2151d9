#pragma once

#include "balance_report/scripted_player.h"

// Plays two sittings a day until the hours are played, and prints a line a day. False when the game has logged a
// warning.
[[nodiscard]] bool ReportCareer(double hours, uint64_t seed, const ScriptedPlayer::Rules& rules);
