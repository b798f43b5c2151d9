#pragma once

#include "scenes/endless/endless_scene.h"

void AddBossBadges(const EndlessScene& scene);
