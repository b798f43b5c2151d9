#pragma once

#include "engine/base/callback.h"
#include "engine/base/geometry.h"

class BrainsUI;
class GameplayPVE;
class Node;

// Where brains fly to.
inline constexpr Vec2 BrainsCounterPlace{49, 105};

BrainsUI& BuildBrainsBar(Node& scene, GameplayPVE& mode, Callback<> openLevels);
