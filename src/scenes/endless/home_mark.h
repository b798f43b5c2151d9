#pragma once

#include "scenes/endless/endless_scene.h"

// Marks the home button while a reward waits that can only be claimed in the hub.
void AddHomeMark(const EndlessScene& scene);
