#pragma once

#include <cstdint>

#include "records/stored/arena_records.h"

struct ArenaRules;

// The player for whom rivals are made up.
struct Contender {
  int rating = 0;
  std::map<CardId, int> levels{};  // Of all his cards, which rivals play too.
};

// The best first.
std::vector<OtherPlayerArg> MakeRivals(const ArenaRules& rules, const Contender& player, uint64_t seed);
