#pragma once

#include <vector>

#include "records/ids/card_kinds.h"

// Who lives in which world. Worlds 0, 3, 4 and 6 are inhabited.
namespace EnemyTree {

bool IsInhabited(int worldId);
const std::vector<CardId>& Normal(int worldId);
const std::vector<CardId>& Boss(int worldId);  // Who may lead a boss wave.

}  // namespace EnemyTree
