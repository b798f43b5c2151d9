#pragma once

#include <vector>

#include "records/ids/player_ids.h"

// Pets do nothing yet: only how many the player has is kept.
struct PetData {
  PetId id = {};
  std::vector<double> values = {};
  int level = 0;
  int expPoints = 0;

  PetData& InitData(std::vector<double> numbers) {
    values = std::move(numbers);
    return *this;
  }
  PetData Copy() const { return {.id = id}; }  // A young one of the same kind.

  static void Fields(auto& /*record*/, auto /*field*/) {}
};
