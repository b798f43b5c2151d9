#pragma once

#include <cstdint>

#include "records/stored/arena_records.h"

struct ArenaRules;

// The player for whom rivals are made up.
struct Contender {
  int rating = 0;
  int bestIndex = 0;  // Rivals play cards of the worlds that he has seen.
  std::map<CardId, int> levels{};
};

// About as strong as he is, the best first.
std::vector<OtherPlayerArg> MakeRivals(const ArenaRules& rules, const Contender& player, uint64_t seed);
