#pragma once

#include "engine/base/geometry.h"

// The second half of a double click, or a click that came too late, must not land on what lies there next.
void SwallowLateClicks(const Rect& box);

// For what opens by itself, over enemies that somebody may be tapping: until he pauses.
void SwallowTapping(const Rect& box);
