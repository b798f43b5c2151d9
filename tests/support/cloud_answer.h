#pragma once

#include <nlohmann/json.hpp>

#include "data/cloud/cloud_record.h"
#include "data/player_runtime_data.h"

// What the cloud answers when it was given this record.
inline nlohmann::ordered_json CloudAnswer(const PlayerRuntimeData& data) {
  const auto sent = nlohmann::ordered_json::parse(ToFunctionData(data, "user-1"));
  nlohmann::ordered_json answer = {{"recoverycode", data.recoveryCode}};
  for (const auto& [key, value] : sent.items()) {
    (value.is_structured() ? answer : answer["staticInfo"])[key] = value;
  }
  return answer;
}
