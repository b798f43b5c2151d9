#pragma once

#include <functional>

#include "balance_report/scripted_player.h"

struct DeckWorth {
  double built = 0, careless = 0;  // The mean stages at which runs stall.
};
using StallListener = std::function<void(int stage, const std::vector<CardId>& deck)>;

// So many runs with decks that chance has made, and as many with a deck of the same rarities that is built on what
// those runs have shown. A deck in `rules` takes its place.
DeckWorth CompareDecks(int runs, uint64_t seed, ScriptedPlayer::Rules rules, const StallListener& stalled);
void ReportDecks(int runs, uint64_t seed, const ScriptedPlayer::Rules& rules);
int PlayUntilStall(uint64_t seed, const ScriptedPlayer::Rules& rules);  // One run. Returns its stage.
