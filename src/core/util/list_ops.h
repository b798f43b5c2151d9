#pragma once

#include "engine/base/random.h"

namespace ListOps {

// In place, by the game's generator.
void Shuffle(auto& list) { Random::Game().Shuffle(list); }

}  // namespace ListOps
