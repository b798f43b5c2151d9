// Seasons, defences and rivals.

#include <nlohmann/json.hpp>

#include "data/cloud/firebase_packet.h"
#include "engine/base/digest.h"
#include "online/backend/backend_content.h"
#include "online/backend/backend_functions.h"
#include "online/backend/rivals.h"
#include "online/backend/sql.h"
#include "online/cloud/arena_answers.h"
#include "online/cloud/arena_season.h"

namespace backend {

namespace {

std::string KeyOf(CardId id) { return std::to_string(ToInt(id)); }

std::optional<int> RatingOf(const Request& request) {
  const auto rating = sql::Find(request.db, "SELECT rating FROM ratings WHERE player_id = ? AND season = ?",
                                request.PlayerId(), ArenaSeasonAt(request.now));
  return rating ? std::optional(cloud::Int(*rating)) : std::nullopt;
}

std::map<CardId, int> LevelsOf(const Request& request) {
  const auto upgrades = sql::Find(request.db, "SELECT upgrades FROM players WHERE id = ?", request.PlayerId());
  std::map<CardId, int> levels;
  for (const CloudValue& card : cloud::Parse(upgrades.value_or("{}"))) {
    levels[static_cast<CardId>(cloud::Int(cloud::Entry(card, "id")))] = cloud::Int(cloud::Entry(card, "level"));
  }
  return levels;
}

// The same rivals all day long.
uint64_t SeedOf(const Request& request) {
  return std::stoull(Sha256(request.PlayerId() + request.now.Midnight().ToString()).substr(0, 16), nullptr, 16);
}

CloudValue Describe(const std::map<CardId, int>& levels) {
  CloudValue map = CloudValue::object();
  for (const auto& [id, level] : levels) map[KeyOf(id)] = level;
  return map;
}

CloudValue Describe(const OtherPlayerArg& rival) {
  CloudValue points = CloudValue::object();
  for (const auto& [id, options] : rival.upgradePoints) {
    CloudValue& slots = points[KeyOf(id)] = CloudValue::array();
    for (const int option : options) slots.push_back({{"index", option}});
  }
  return {{"id", rival.id},
          {"name", rival.name},
          {"rating", rival.rating},
          {"defenseboard", FirebasePacket::ConvertDefenseBoard(rival.defenseBoard)},
          {"levelData", Describe(rival.levelData)},
          {"skillIndexes", points}};
}

}  // namespace

CloudValue GetAvailable(const Request& request) { return {{"available", request.content.arena.isOpen}}; }

CloudValue IsWithinCurrentSeason(const Request& request) { return {{"exists", RatingOf(request).has_value()}}; }

CloudValue JoinCurrentSeason(const Request& request) {
  const ArenaRules& rules = request.content.arena;
  if (rules.isOpen) {
    sql::Change(request.db, "INSERT OR IGNORE INTO ratings VALUES (?, ?, ?)", request.PlayerId(),
                ArenaSeasonAt(request.now), rules.firstRating);
  }
  return {{"success", rules.isOpen}};
}

CloudValue GetCurrentSeasonRating(const Request& request) {
  const std::optional<int> rating = RatingOf(request);
  return {{"exist", rating.has_value()}, {"rating", rating.value_or(0)}};
}

CloudValue GetDefenseBoard(const Request& request) {
  const auto stored = sql::Find(request.db, "SELECT board FROM defences WHERE player_id = ?", request.PlayerId());
  if (!stored) return {{"exist", false}};
  const CloudValue board = cloud::Parse(*stored);
  const ArenaBattleData known{.levelData = LevelsOf(request)};
  std::map<CardId, int> levels;
  for (const DefenseBoardInstance& card : ReadDefenseBoard(board)) levels[card.cardId] = known.LevelOf(card.cardId);
  return {{"exist", true}, {"levelData", Describe(levels)}, {"defenseboard", board}};
}

CloudValue UpdateCurrentDefenseBoard(const Request& request) {
  const std::vector<DefenseBoardInstance> board = ReadDefenseBoard(cloud::Entry(request.arguments, "defenseboard"));
  sql::Change(request.db, "INSERT OR REPLACE INTO defences VALUES (?, ?)", request.PlayerId(),
              cloud::Dump(FirebasePacket::ConvertDefenseBoard(board)));
  return {{"success", true}};
}

CloudValue GetPlayersInRange(const Request& request) {
  const ArenaRules& rules = request.content.arena;
  const Contender player{RatingOf(request).value_or(rules.firstRating), request.cards};
  CloudValue rivals = CloudValue::object();
  for (const OtherPlayerArg& rival : MakeRivals(rules, player, SeedOf(request))) rivals[rival.id] = Describe(rival);
  return {{"result", rivals}};
}

}  // namespace backend
