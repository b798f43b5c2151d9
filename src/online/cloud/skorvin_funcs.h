#pragma once

#include <optional>
#include <string>
#include <vector>

#include "data/player_runtime_data.h"
#include "engine/base/callback.h"
#include "records/stored/arena_records.h"

struct InboxFunctionData;

namespace FunctionResponse {
NAMED_ENUM(ClaimInboxResult, None = 0, ClaimSuccess, AlreadyClaimed, PushIdDoesNotExist, Error = 422)
}

// The functions of the backend, with typed answers. Each returns at once and calls back once. The first flag says
// whether the call went well; an answer that cannot be read counts as a failed call.
namespace SkorvinFuncs {

using Id = const std::string&;

constexpr int NoRating = -422;

void SetPlayerData(Id playerId, const PlayerRuntimeData& data, Callback<bool> callback);
void GetPlayerData(Id playerId, Callback<const std::optional<PlayerRuntimeData>&> callback);
// With the recovery code.
void CreateDefaultPlayer(const std::string& playerName, Id playerId, Callback<bool, const std::string&> callback);
void PlayerExists(Id playerId, Callback<bool, bool> callback);
void UpdateCardUpgradePoint(Id playerId, const OrderedMap<CardId, CardUpgradePoint>& points, Callback<bool> callback);

void GetInboxList(Id playerId, Callback<bool, const InboxFunctionData&> callback);
void ClaimInboxAt(Id playerId, Id pushId, Callback<bool, FunctionResponse::ClaimInboxResult> callback);
void GetUnclaimedInboxCount(Id playerId, Callback<bool, int> callback);

void GetArenaAvailable(Callback<bool, bool> callback);
void IsWithinCurrentSeason(Id playerId, Callback<bool, bool> callback);
void JoinCurrentSeason(Id playerId, Callback<bool, bool> callback);
void GetCurrentSeasonRating(Id playerId, Callback<bool, bool, int> callback);  // Whether there is one, and which.
void GetCurrentDefenseBoard(Id playerId, Callback<bool, const GetDefenseBoardArg&> callback);
void UpdateCurrentDefenseBoard(Id playerId, const std::vector<DefenseBoardInstance>& board,
                               Callback<bool, bool> callback);
void GetPlayersInRange(Id playerId, Callback<bool, const GetPlayersInRangeData&> callback);

}  // namespace SkorvinFuncs
