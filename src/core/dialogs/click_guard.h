#pragma once

#include "engine/base/geometry.h"

// The second half of a double click, or a click that came too late, must not land on what lies there next.
void SwallowLateClicks(const Rect& box);

// For what opens by itself while somebody may be clicking away: until he pauses, but no longer than `mostSeconds`.
void SwallowTapping(const Rect& box, float mostSeconds);
