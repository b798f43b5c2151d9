#pragma once

#include <functional>
#include <vector>

#include "robot/belongings.h"

namespace robot {

class Game;

// Plays, and then cuts the power at the end of every frame of it. The answer is what the next starts find: first what
// he owned before, then each change, in its order. What a player pays and what he gets for it must come as one.
std::vector<Belongings> OwnedAfterPowerCuts(Game& game, const std::function<void()>& play);

}  // namespace robot
