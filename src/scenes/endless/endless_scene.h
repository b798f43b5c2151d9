#pragma once

#include "modes/endless/endless_gameplay.h"
#include "scenes/battle/battle_scene.h"

// What a feature of the endless run is built into. The list of them is in endless.cpp.
using EndlessScene = BattleScene<EndlessGameplay>;
