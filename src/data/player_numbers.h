#pragma once

#include <limits>
#include <optional>
#include <span>
#include <string_view>

#include "data/player_runtime_data.h"
#include "engine/base/event.h"
#include "records/ids/reward_ids.h"

class PlayerDataController;

// What there is to know about one of the record's PlayerNumbers. Storing, the copy in the cloud, a new player's record,
// rewards and events all go by this.
struct PlayerNumber {
  int PlayerNumbers::*value;
  const char* name;  // In the cloud's copy and in new_player.json.
  const char* key;   // In the preferences.
  Event<int> PlayerDataController::*changed = nullptr;
  std::optional<RewardKind> reward = std::nullopt;  // None for what is never given.
  std::string_view icon = {};
  Event<int> PlayerDataController::*increased = nullptr;
  int most = std::numeric_limits<int>::max();  // That a stored record may hold.
};

std::span<const PlayerNumber> EachPlayerNumber();
const PlayerNumber& NumberOf(int PlayerNumbers::*value);
const PlayerNumber& NumberOf(RewardKind kind);  // No cards and no artifacts.
