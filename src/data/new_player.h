#pragma once

#include <optional>

#include "data/player_runtime_data.h"

class Table;

// content/tables/new_player.json: with what a player begins.
struct PlayerStartTable {
  PlayerRuntimeData newPlayer;
  PlayerRuntimeData debugPlayer;
  std::optional<Deck> debugDeck;  // In place of that player's first one.
  std::optional<CareerStatsData> debugCareer;
  bool startAsDebugPlayer = false;  // Replaces whatever is stored, at every start.
  double bonusHealthPerLevel = 0;   // Percent of health for each owned copy of any card.
};

PlayerStartTable ReadPlayerStartTable();
PlayerStartTable ReadPlayerStartTable(const Table& table);
