#include "online/cloud/skorvin_funcs.h"

#include <nlohmann/json.hpp>
#include <tuple>

#include "core/shell/app_debug.h"
#include "data/cloud/cloud_record.h"
#include "data/cloud/firebase_packet.h"
#include "online/account/google_musts.h"
#include "online/account/google_musts_debugging.h"
#include "online/cloud/arena_answers.h"
#include "online/cloud/callable_response.h"
#include "online/cloud/firebase_db.h"
#include "online/inbox/inbox_runtime.h"

namespace SkorvinFuncs {

namespace {

using cloud::Entry, cloud::Flag, cloud::Int;
using FunctionResponse::ClaimInboxResult;

void ShowInLog(const std::string& error) { GoogleMusts::Debugging().LogTextAppendLine(error); }

// What an answer must say before its data is read.
using Rule = bool (*)(const CallableResponse& answer);

bool AnyStatus(const CallableResponse&) { return true; }
bool NeedsSuccess(const CallableResponse& answer) { return answer.IsSuccess(); }
bool NeedsNoError(const CallableResponse& answer) {
  if (!answer.Error().empty()) ShowInLog(answer.Error());
  return answer.Error().empty();
}

// `read` turns the answer's data into the values for the callback, and throws where it cannot.
template <class... Values>
void Call(const char* name, CloudValue arguments, Rule accepts, Callback<Values...> callback, auto read,
          std::tuple<std::decay_t<Values>...> failure = {}) {
  FirebaseDB::Instance()->CallFunction(name, std::move(arguments), [=](const FirebaseResponse& response) {
    auto values = failure;
    try {
      if (!response.error.empty()) {
        ShowInLog(response.error);
      } else if (const CallableResponse answer(response.response); accepts(answer)) {
        values = read(answer.Data());
      }
    } catch (const std::runtime_error& trouble) {
      AppDebug::LogErrorCall(name, std::string("The answer cannot be read: ") + trouble.what());
    }
    std::apply(callback, values);
  });
}

void CallForFlag(const char* name, CloudValue arguments, const char* key, Callback<bool, bool> callback) {
  Call(name, std::move(arguments), AnyStatus, callback,
       [key](const CloudValue& data) { return std::tuple(true, Flag(Entry(data, key))); });
}

CloudValue For(Id playerId) { return {{"playerid", playerId}}; }

CloudValue For(Id playerId, const char* key, CloudValue value) {
  return {{"playerid", playerId}, {key, std::move(value)}};
}

ClaimInboxResult ClaimResultOf(int code) {
  const bool isKnown =
      code >= ToInt(ClaimInboxResult::ClaimSuccess) && code <= ToInt(ClaimInboxResult::PushIdDoesNotExist);
  return isKnown ? static_cast<ClaimInboxResult>(code) : ClaimInboxResult::None;
}

}  // namespace

// --- The player's record

void SetPlayerData(Id playerId, const PlayerRuntimeData& data, Callback<bool> callback) {
  const auto answer = [callback](const FirebaseResponse& response) {
    if (!response.error.empty()) ShowInLog(response.error);
    callback(response.error.empty());
  };
  FirebaseDB::Instance()->CallFunction("player-setPlayerData", cloud::Parse(ToFunctionData(data, playerId)), answer);
}

void GetPlayerData(Id playerId, Callback<const std::optional<PlayerRuntimeData>&> callback) {
  Call("player-getPlayerData", For(playerId), AnyStatus, callback,
       [](const CloudValue& data) { return std::make_tuple(FromFunctionData(cloud::Dump(data))); });
}

void CreateDefaultPlayer(const std::string& playerName, Id playerId, Callback<bool, const std::string&> callback) {
  Call("player-createDefaultPlayer", CreateDefaultPlayerPacket::FunctionData(playerId, playerName), NeedsNoError,
       callback, [](const CloudValue& data) { return std::tuple(true, cloud::Text(Entry(data, "recoverycode"))); });
}

void PlayerExists(Id playerId, Callback<bool, bool> callback) {
  CallForFlag("player-playerExist", For(playerId), "exists", callback);
}

void UpdateCardUpgradePoint(Id playerId, const OrderedMap<CardId, CardUpgradePoint>& points, Callback<bool> callback) {
  CallForFlag("player-updateCardUpgradePoint", For(playerId, "cardUpgradePoint", FirebasePacket::Convert(points)),
              "success", [callback](bool, bool success) { callback(success); });
}

// --- The inbox

void GetInboxList(Id playerId, Callback<bool, const InboxFunctionData&> callback) {
  Call("inbox-getInboxAll", For(playerId), NeedsSuccess, callback,
       [](const CloudValue& data) { return std::tuple(true, InboxFunctionData(data)); });
}

void ClaimInboxAt(Id playerId, Id pushId, Callback<bool, ClaimInboxResult> callback) {
  Call("inbox-claimInboxAt", For(playerId, "pushid", pushId), NeedsSuccess, callback,
       [](const CloudValue& data) { return std::tuple(true, ClaimResultOf(Int(Entry(data, "resultCode")))); },
       {false, ClaimInboxResult::Error});
}

void GetUnclaimedInboxCount(Id playerId, Callback<bool, int> callback) {
  Call("inbox-getUnclaimedCount", For(playerId), NeedsSuccess, callback,
       [](const CloudValue& data) { return std::tuple(true, Int(Entry(data, "count"))); });
}

// --- The arena

void GetArenaAvailable(Callback<bool, bool> callback) {
  CallForFlag("arena-getAvailable", CloudValue::object(), "available", callback);
}

void IsWithinCurrentSeason(Id playerId, Callback<bool, bool> callback) {
  CallForFlag("arena-isWithinCurrentSeason", For(playerId), "exists", callback);
}

void JoinCurrentSeason(Id playerId, Callback<bool, bool> callback) {
  CallForFlag("arena-joinCurrentSeason", For(playerId), "success", callback);
}

void GetCurrentSeasonRating(Id playerId, Callback<bool, bool, int> callback) {
  Call("arena-getCurrentSeasonRating", For(playerId), AnyStatus, callback,
       [](const CloudValue& data) { return std::tuple(true, Flag(Entry(data, "exist")), Int(Entry(data, "rating"))); },
       {false, false, NoRating});
}

void GetCurrentDefenseBoard(Id playerId, Callback<bool, const GetDefenseBoardArg&> callback) {
  Call("arena-getDefenseBoard", For(playerId), AnyStatus, callback,
       [](const CloudValue& data) { return std::tuple(true, ReadOwnDefense(data)); });
}

void UpdateCurrentDefenseBoard(Id playerId, const std::vector<DefenseBoardInstance>& board,
                               Callback<bool, bool> callback) {
  CallForFlag("arena-updateCurrentDefenseBoard",
              For(playerId, "defenseboard", FirebasePacket::ConvertDefenseBoard(board)), "success", callback);
}

void GetPlayersInRange(Id playerId, Callback<bool, const GetPlayersInRangeData&> callback) {
  Call("arena-getPlayersInRange", For(playerId), NeedsSuccess, callback,
       [](const CloudValue& data) { return std::tuple(true, ReadPlayersInRange(data)); });
}

}  // namespace SkorvinFuncs
