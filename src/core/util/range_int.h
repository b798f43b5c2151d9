#pragma once

#include "engine/base/random.h"

// A range of a table, both ends included.
struct RangeInt {
  int min = 0;
  int max = 0;

  int Pick() const { return Random::Game().Int(min, max + 1); }
};
