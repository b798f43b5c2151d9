#pragma once

#include <limits>

#include "board/card/card.h"
#include "board/plates/game_queue.h"
#include "board/plates/plate_controller.h"

// When a battle is decided: from a second on, nothing hurts the cards of this side any more.
inline void KeepImmune(const PlateController& side) {
  const auto shield = [](Plate& plate) {
    if (plate.IsReady()) plate.Target()->SetImmunity(2);
  };
  GameQueue::Instance()->AddEntry({.targets = side.ActivePlates(),
                                   .duration = std::numeric_limits<float>::max(),
                                   .tick = 1,
                                   .TickCallback = shield});
}
