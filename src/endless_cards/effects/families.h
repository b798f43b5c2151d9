#pragma once

#include "endless_cards/poker_cards_runtime.h"

// Each makes the effect of a card of its family, and none for any other id. A new card is a class and a line in one of
// these files.
std::unique_ptr<PokerCardsRuntime> MakeSuitCard(PokerCardsId id);
std::unique_ptr<PokerCardsRuntime> MakeTimedArcanum(PokerCardsId id);
std::unique_ptr<PokerCardsRuntime> MakePeriodicArcanum(PokerCardsId id);
std::unique_ptr<PokerCardsRuntime> MakeOneShotArcanum(PokerCardsId id);
