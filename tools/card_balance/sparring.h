#pragma once

#include "records/ids/card_kinds.h"

struct SparringResult {
  double waves = 0;   // That the side has beaten.
  double losses = 0;  // Of its own cards.
};

// A real battle of half an hour, skills and auras included: the card and the same seven mates against waves that last
// as long as a boss. Who falls is replaced after the time of a draw, so summoners find little room.
SparringResult Spar(CardId card, int skillLevel);
