#pragma once

#include <optional>
#include <string>

struct PlayerRuntimeData;

// The player's record as the cloud knows it, in JSON. It comes back in another shape than it goes up: the server
// gathers the single values under "staticInfo" and adds the recovery code.
std::string ToFunctionData(const PlayerRuntimeData& data, const std::string& playerId);

// Nothing when something essential is missing or unreadable.
std::optional<PlayerRuntimeData> FromFunctionData(const std::string& answer);
