#pragma once

#include "scenes/endless/endless_scene.h"

// The dog that is pressed to begin a new run.
void AddStartDog(const EndlessScene& scene);
