#pragma once

#include <cstdint>
#include <string>

struct GoalWishes {
  int seeds = 0;       // Counted from the first.
  std::string part{};  // "fights", "decks", "careers", "prestige" or all.
  int processes = 4;
};

// A table of all that docs/balance.md aims at: the range that is wanted, and what so many players have met.
// Throws std::runtime_error for wishes that make no sense.
void ReportGoals(const GoalWishes& wishes, uint64_t firstSeed);
