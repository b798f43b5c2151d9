// The copy of a player's record.

#include <nlohmann/json.hpp>

#include "online/backend/backend_functions.h"
#include "online/backend/sql.h"

namespace backend {

namespace {

// One who is there already keeps what he has. Returns the recovery code.
std::string Enrol(const Request& request) {
  const std::string name = cloud::Text(cloud::Entry(request.arguments, "playername"));
  const std::string newCode = "PICNIC-" + request.token.substr(0, 4) + "-" + request.token.substr(4, 4);
  sql::Change(request.db, "INSERT OR IGNORE INTO players (id, name, recovery_code) VALUES (?, ?, ?)",
              request.PlayerId(), name, newCode);
  return sql::Find(request.db, "SELECT recovery_code FROM players WHERE id = ?", request.PlayerId()).value();
}

}  // namespace

// Not before his first upload has arrived: a login would restore nothing over what he has.
CloudValue PlayerExist(const Request& request) {
  const auto found =
      sql::Find(request.db, "SELECT id FROM players WHERE id = ? AND record NOT NULL", request.PlayerId());
  return {{"exists", found.has_value()}};
}

CloudValue CreateDefaultPlayer(const Request& request) { return {{"recoverycode", Enrol(request)}}; }

CloudValue SetPlayerData(const Request& request) {
  CloudValue record = request.arguments;
  for (const char* key : {"idea", "gem", "maxEndlessIndex"}) cloud::Int(cloud::Entry(record, key));
  for (const char* key : {"cardList", "decksList"}) cloud::List(cloud::Entry(record, key));
  for (const char* key : {"playerid", "testnet", "recoverycode"}) record.erase(key);
  Enrol(request);
  sql::Change(request.db, "UPDATE players SET name = ?, record = ?, upgrades = ? WHERE id = ?",
              cloud::Text(record["playername"]), cloud::Dump(record),
              cloud::Dump(cloud::Map(record.value("cardUpgradePoint", CloudValue::object()))), request.PlayerId());
  return CloudValue::object();
}

CloudValue GetPlayerData(const Request& request) {
  SQLite::Statement player = sql::Prepare(
      request.db, "SELECT recovery_code, record FROM players WHERE id = ? AND record NOT NULL", request.PlayerId());
  if (!player.executeStep()) throw std::runtime_error("This player has no record");
  const CloudValue record = cloud::Parse(player.getColumn(1).getString());
  CloudValue answer = {{"recoverycode", player.getColumn(0).getString()}};
  for (const auto& [key, value] : cloud::Map(record).items()) {
    (value.is_structured() ? answer : answer["staticInfo"])[key] = value;
  }
  return answer;
}

// For the arena only. In the record they would be levels for which no books were spent.
CloudValue UpdateCardUpgradePoint(const Request& request) {
  const std::string upgrades = cloud::Dump(cloud::Map(cloud::Entry(request.arguments, "cardUpgradePoint")));
  const int changed =
      sql::Change(request.db, "UPDATE players SET upgrades = ? WHERE id = ?", upgrades, request.PlayerId());
  return {{"success", changed > 0}};
}

}  // namespace backend
