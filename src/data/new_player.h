#pragma once

#include "data/player_runtime_data.h"

// content/tables/new_player.json: with what a player begins.
struct PlayerStartTable {
  PlayerRuntimeData newPlayer;
  PlayerRuntimeData debugPlayer;
  bool startAsDebugPlayer = false;  // Replaces whatever is stored, at every start.
  double bonusHealthPerLevel = 0;   // Percent of health for each owned copy of any card.
};

PlayerStartTable ReadPlayerStartTable();
