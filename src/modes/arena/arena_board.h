#pragma once

#include <set>
#include <vector>

#include "records/stored/arena_records.h"

// The card on each plate of one side, by the plate's id; `NoCard` where none stands.
using ArenaBoard = std::vector<CardId>;

ArenaBoard BoardOf(const std::vector<DefenseBoardInstance>& placed);  // With all its plates.
std::vector<DefenseBoardInstance> PlacedOn(const ArenaBoard& board);  // In the order of the plates.
std::set<CardId> CardsOn(const ArenaBoard& board);
bool HasRoom(const ArenaBoard& board);  // For one more card.
