#pragma once

#include "engine/base/geometry.h"

// The second half of a double click, or a click that came too late, must not land on what lies there next.
void SwallowLateClicks(const Rect& box);
