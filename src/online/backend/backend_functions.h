#pragma once

#include <map>
#include <string>

#include "data/cloud/cloud_value.h"
#include "records/ids/card_kinds.h"
#include "records/stored/date_time.h"

struct BackendContent;

namespace SQLite {
class Database;
}

// What the backend does. Each function returns the data of its answer; what it throws fails the call and undoes it.
namespace backend {

struct Request {
  SQLite::Database& db;
  const CloudValue& arguments;
  const BackendContent& content;
  DateTime now;
  std::string token;            // For a function that needs something nobody can guess.
  std::map<CardId, int> cards;  // All that the player has now, with their levels. A copy of his record may be old.

  std::string PlayerId() const;
};

CloudValue PlayerExist(const Request& request);
CloudValue CreateDefaultPlayer(const Request& request);
CloudValue SetPlayerData(const Request& request);
CloudValue GetPlayerData(const Request& request);
CloudValue UpdateCardUpgradePoint(const Request& request);

CloudValue GetInboxAll(const Request& request);
CloudValue ClaimInboxAt(const Request& request);
CloudValue GetUnclaimedCount(const Request& request);

CloudValue GetAvailable(const Request& request);
CloudValue IsWithinCurrentSeason(const Request& request);
CloudValue JoinCurrentSeason(const Request& request);
CloudValue GetCurrentSeasonRating(const Request& request);
CloudValue GetDefenseBoard(const Request& request);
CloudValue UpdateCurrentDefenseBoard(const Request& request);
CloudValue GetPlayersInRange(const Request& request);

}  // namespace backend
