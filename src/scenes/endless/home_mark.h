#pragma once

#include "scenes/endless/endless_scene.h"

// Marks the home button while something waits that can only be had in the hub: a reward, a card's next level.
void AddHomeMark(const EndlessScene& scene);
