#pragma once

#include "records/ids/card_kinds.h"

class Plate;

// Where a card of the hand may go. The marks, a touch, a drop, its preview and auto play all ask here, so that none
// promises what another refuses.
struct Placing {
  // A friend stands on the board once, and takes its copies. Others stand beside their like, or heal it.
  enum class Type { EmptyOnly, EmptyAllowId, Friend };

  // The key of the text that tells the player why not. None where the plate takes the card.
  const char* WhyNot(const Plate& plate) const;

  Type type = Type::EmptyOnly;
  CardId card = NoCard;
};
