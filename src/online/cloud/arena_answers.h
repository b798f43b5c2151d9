#pragma once

#include "data/cloud/cloud_value.h"
#include "records/stored/arena_records.h"

// What the arena's functions answer. Each throws std::runtime_error at what it cannot read.
GetDefenseBoardArg ReadOwnDefense(const CloudValue& data);
GetPlayersInRangeData ReadPlayersInRange(const CloudValue& data);
std::vector<DefenseBoardInstance> ReadDefenseBoard(const CloudValue& list);

// Cards of this game, few enough, each once and on a plate of its own.
bool IsSoundBoard(const std::vector<DefenseBoardInstance>& board);
