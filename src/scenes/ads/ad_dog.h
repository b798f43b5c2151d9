#pragma once

#include "scenes/endless/endless_scene.h"

// The dog that runs through the battle, and its offer.
void AddAdDog(const EndlessScene& scene);
