#include "online/cloud/arena_answers.h"

#include <nlohmann/json.hpp>
#include <set>

#include "cards/catalogue/card_factory.h"
#include "core/constants/game_constant_data.h"

namespace {

using cloud::Entry, cloud::Int, cloud::List, cloud::Text;

CardId CardOf(const CloudValue& value) { return static_cast<CardId>(Int(value)); }

std::map<CardId, int> ReadLevels(const CloudValue& map) {
  std::map<CardId, int> levels;
  for (const auto& [id, level] : cloud::Map(map).items()) levels[CardOf(id)] = std::max(1, Int(level));
  return levels;
}

std::map<CardId, std::vector<int>> ReadPoints(const CloudValue& map) {
  std::map<CardId, std::vector<int>> points;
  for (const auto& [id, slots] : cloud::Map(map).items()) {
    if (slots.is_null()) continue;
    std::vector<int>& options = points[CardOf(id)];
    for (const CloudValue& slot : List(slots)) options.push_back(Int(Entry(slot, "index")));
  }
  return points;
}

OtherPlayerArg ReadRival(const CloudValue& map) {
  OtherPlayerArg rival;
  rival.id = Text(Entry(map, "id"));
  rival.name = Text(Entry(map, "name"));
  rival.rating = Int(Entry(map, "rating"));
  if (Entry(map, "defenseboard").is_null()) return rival;
  rival.defenseBoard = ReadDefenseBoard(Entry(map, "defenseboard"));
  rival.levelData = ReadLevels(Entry(map, "levelData"));
  rival.upgradePoints = ReadPoints(Entry(map, "skillIndexes"));
  return rival;
}

}  // namespace

bool IsSoundBoard(const std::vector<DefenseBoardInstance>& board) {
  std::set<CardId> cards;
  std::set<std::pair<int, int>> plates;
  for (const DefenseBoardInstance& card : board) {
    if (!CardFactory::Instance().Find(card.cardId) || !GameConstantData::HasPlate(card.row, card.col)) return false;
    if (!cards.insert(card.cardId).second || !plates.emplace(card.row, card.col).second) return false;
  }
  return std::ssize(board) <= GameConstantData::ArenaMaxUniqueCard;
}

std::vector<DefenseBoardInstance> ReadDefenseBoard(const CloudValue& list) {
  std::vector<DefenseBoardInstance> board;
  for (const CloudValue& card : List(list)) {
    board.push_back({CardOf(Entry(card, "cardid")), Int(Entry(card, "col")), Int(Entry(card, "row"))});
  }
  if (!IsSoundBoard(board)) throw std::runtime_error("a board breaks the rules of the arena");
  return board;
}

GetDefenseBoardArg ReadOwnDefense(const CloudValue& data) {
  GetDefenseBoardArg own;
  own.exists = cloud::Flag(Entry(data, "exist"));
  if (!own.exists) return own;
  own.levelData = ReadLevels(Entry(data, "levelData"));
  own.defenseBoard = ReadDefenseBoard(Entry(data, "defenseboard"));
  return own;
}

GetPlayersInRangeData ReadPlayersInRange(const CloudValue& data) {
  GetPlayersInRangeData found;
  for (const CloudValue& rival : cloud::Map(Entry(data, "result"))) found.otherPlayers.push_back(ReadRival(rival));
  return found;
}
