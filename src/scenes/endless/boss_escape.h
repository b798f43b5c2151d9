#pragma once

#include "scenes/endless/endless_scene.h"

// The way out of a boss wave that is too hard, and back to it.
void AddBossEscape(const EndlessScene& scene);
