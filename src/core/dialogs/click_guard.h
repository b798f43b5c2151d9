#pragma once

#include "engine/base/geometry.h"
#include "engine/scene/component.h"

// The second half of a double click, or a click that came too late, must not land on what lies there next. Both come
// where the pointer is now: the rest of the box answers at once.
void SwallowLateClicks(const Rect& box, float seconds = 0.35f);

// For what comes by itself, and must not be clicked unseen by somebody who is clicking away: until he pauses, but no
// longer than `mostSeconds`.
void SwallowTapping(Node& control, float mostSeconds);

// Marks a button that costs something.
class Costly : public Component {};

// Who clicks one gift after the other away must not buy what lies below the last.
void SwallowTappingOnCosts();
