#pragma once

#include "engine/base/geometry.h"

class Plate;

// The plate that a hand means there, of either side.
Plate* PlateAt(Vec2 place);
