#pragma once

#include "scenes/endless/endless_scene.h"

namespace hub {
struct Doorway;
}

// The book with the daily missions and the achievements, and what opens it: a tile at home, a button in the run.
Callback<> BuildMissionsDoor(const hub::Doorway& doorway);
void AddMissions(const EndlessScene& scene);
