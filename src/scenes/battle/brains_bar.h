#pragma once

#include "engine/base/callback.h"
#include "engine/base/geometry.h"

class BulkCollector;
class GameplayPVE;
class Node;

// Where brains fly to.
inline constexpr Vec2 BrainsCounterPlace{49, 105};

// The brains held, the price of the next share level, and the button that opens what levels are spent on.
void BuildBrainsBar(Node& scene, GameplayPVE& mode, BulkCollector& collector, Callback<> openLevels);
