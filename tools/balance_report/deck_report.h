#pragma once

#include "balance_report/scripted_player.h"

// Where the runs of one player stall: with the deck of `rules`, and with decks that chance has made of the same
// rarities.
void ReportDecks(int runs, uint64_t seed, ScriptedPlayer::Rules rules);
