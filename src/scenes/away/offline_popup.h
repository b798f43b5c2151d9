#pragma once

#include "scenes/endless/endless_scene.h"

// What the run has earned while the player was away. Comes after the missions, which it opens when it is done.
void AddOfflineReward(const EndlessScene& scene);
