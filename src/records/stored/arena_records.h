#pragma once

#include <map>
#include <string>
#include <vector>

#include "records/ids/card_kinds.h"

// One card of an arena board, and where it stands.
struct DefenseBoardInstance {
  CardId cardId = NoCard;
  int col = 0;
  int row = 0;

  friend bool operator==(const DefenseBoardInstance&, const DefenseBoardInstance&) = default;
};

// One side of an arena battle.
struct ArenaBattleData {
  std::string name{};  // As it is shown.
  std::vector<DefenseBoardInstance> defenseBoard{};
  std::map<CardId, int> levelData{};
  std::map<CardId, std::vector<int>> upgradePoints{};  // For each skill point the option on which it lies.

  int LevelOf(CardId id) const { return levelData.contains(id) ? levelData.at(id) : 1; }
};

struct ArenaBattleInstance {
  ArenaBattleData playerBattleData;
  ArenaBattleData otherBattleData;
};

// The player's own defence, as the backend keeps it.
struct GetDefenseBoardArg {
  bool exists = false;
  std::vector<DefenseBoardInstance> defenseBoard{};
  std::map<CardId, int> levelData{};
};

// A rival.
struct OtherPlayerArg {
  std::string id{};
  int rating = 0;
  std::string name{};
  std::vector<DefenseBoardInstance> defenseBoard{};
  std::map<CardId, int> levelData{};
  std::map<CardId, std::vector<int>> upgradePoints{};

  ArenaBattleData ToBattleData() const { return {name, defenseBoard, levelData, upgradePoints}; }
};

struct GetPlayersInRangeData {
  std::vector<OtherPlayerArg> otherPlayers;
};
