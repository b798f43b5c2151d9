#pragma once

#include "scenes/endless/endless_scene.h"

// Points at the hand until a new player has put a first card on the board.
void AddFirstCardHint(const EndlessScene& scene);
