#pragma once

#include "balance_report/scripted_player.h"

// Where the runs of one player stall: with decks that chance has made, and with a deck of the same rarities that is
// built on what those runs have shown. A deck in `rules` takes its place.
void ReportDecks(int runs, uint64_t seed, ScriptedPlayer::Rules rules);
