#pragma once

#include "balance_report/career.h"

// Plays a career, and prints a line a day and a summary. False when the game has logged a warning.
[[nodiscard]] bool ReportCareer(const CareerWishes& wishes, uint64_t seed, const ScriptedPlayer::Rules& rules);
