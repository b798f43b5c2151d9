#include "modes/badges/boss_badge_raw_data.h"

#include <nlohmann/json.hpp>

#include "core/shell/app_debug.h"

using Json = nlohmann::ordered_json;

namespace {

std::optional<BossBadgeInstanceRawData> ReadBadge(const Json& json) {
  try {
    const auto id = static_cast<BossBadgeId>(json.at("badgeId").get<int>());
    const int level = json.at("level");
    const std::optional<DateTime> start = UnpackDateTime(json.at("startTime").get<std::string>());
    if (id == BossBadgeId::Undefined || !HasName(id) || level < 1 || !start) return std::nullopt;
    return BossBadgeInstanceRawData{id, level, *start};
  } catch (const Json::exception&) {
    return std::nullopt;
  }
}

}  // namespace

std::string BossBadgeRawData::ToJson() const {
  Json list = Json::array();
  for (const auto& [id, level, start] : currentInstances) {
    list.push_back({{"badgeId", ToInt(id)}, {"level", level}, {"startTime", PackDateTime(start)}});
  }
  return Json{{"currentInstances", list}}.dump();
}

BossBadgeRawData BossBadgeRawData::FromJson(const std::string& text) {
  BossBadgeRawData data;
  const Json json = Json::parse(text, nullptr, false);
  if (!json.contains("currentInstances")) return data;
  for (const Json& entry : json["currentInstances"]) {
    const auto badge = ReadBadge(entry);
    if (badge) {
      data.currentInstances.push_back(*badge);
    } else {
      AppDebug::LogWarning("A saved badge cannot be read: " + entry.dump());
    }
  }
  return data;
}
