#include "online/backend/local_backend.h"

#include <map>
#include <nlohmann/json.hpp>

#include "data/player.h"
#include "online/backend/backend_content.h"
#include "online/backend/backend_functions.h"
#include "online/backend/backend_store.h"
#include "online/cloud/callable_response.h"

namespace {

using Function = CloudValue (*)(const backend::Request&);

Function FunctionNamed(const std::string& name) {
  using namespace backend;
  static const std::map<std::string, Function> functions = {
      {"player-playerExist", PlayerExist},
      {"player-createDefaultPlayer", CreateDefaultPlayer},
      {"player-setPlayerData", SetPlayerData},
      {"player-getPlayerData", GetPlayerData},
      {"player-updateCardUpgradePoint", UpdateCardUpgradePoint},
      {"inbox-getInboxAll", GetInboxAll},
      {"inbox-claimInboxAt", ClaimInboxAt},
      {"inbox-getUnclaimedCount", GetUnclaimedCount},
      {"arena-getAvailable", GetAvailable},
      {"arena-isWithinCurrentSeason", IsWithinCurrentSeason},
      {"arena-joinCurrentSeason", JoinCurrentSeason},
      {"arena-getCurrentSeasonRating", GetCurrentSeasonRating},
      {"arena-getDefenseBoard", GetDefenseBoard},
      {"arena-updateCurrentDefenseBoard", UpdateCurrentDefenseBoard},
      {"arena-getPlayersInRange", GetPlayersInRange},
      {"debug-ping", [](const Request&) { return CloudValue::object(); }},
  };
  const auto found = functions.find(name);
  if (found == functions.end()) throw std::runtime_error("There is no function " + name);
  return found->second;
}

std::map<CardId, int> CardsWithLevels() {
  std::map<CardId, int> cards;
  for (const auto& [id, count] : Player().Data().cardsDict) {
    if (count > 0) cards[id] = Player().GetCardLevel(id);
  }
  return cards;
}

}  // namespace

std::string backend::Request::PlayerId() const {
  const std::string id = cloud::Text(cloud::Entry(arguments, "playerid"));
  if (id.empty()) throw std::runtime_error("\"playerid\" is empty");
  return id;
}

// Tables, texts, the player, the clock and the dice belong to the game's thread: the work takes along what it needs of
// them.
std::future<FirebaseResponse> LocalBackend::Call(const std::string& /*region*/, const std::string& name,
                                                 const std::string& arguments) {
  if (!content) content = std::make_shared<BackendContent>(ReadBackendContent());
  return store->Start([&store = *store, content = content, name, arguments, now = DateTime::Now(),
                       token = RandomToken(), cards = CardsWithLevels()] {
    const Function function = FunctionNamed(name);
    const CloudValue parsed = cloud::Parse(arguments);
    CloudValue answer = {{"status", CallableResponse::SuccessStatus}};
    store.Transact([&](SQLite::Database& db) { answer["data"] = function({db, parsed, *content, now, token, cards}); });
    return cloud::Dump(answer);
  });
}
