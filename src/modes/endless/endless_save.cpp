#include "modes/endless/endless_save.h"

#include <nlohmann/json.hpp>

#include "data/storage/secured_player_prefs.h"
#include "engine/system/preferences.h"
#include "records/ids/endless_constants.h"
#include "records/stored/date_time_helper.h"
#include "records/stored/json_depth.h"

using Json = nlohmann::ordered_json;

namespace {

constexpr std::pair<RunFeature, const char*> FeatureNames[] = {{RunFeature::PokerCards, "pokerCards"},
                                                               {RunFeature::ClockWarper, "clockWarper"},
                                                               {RunFeature::BossBadges, "bossBadges"}};

// Nobody gets as far as where waves and levels could no longer be counted.
bool IsPossible(int count) { return count >= 0 && count < 1'000'000; }

}  // namespace

// By the clock on the wall, without a time zone.
double EndlessGameData::SecondNow() { return DateTimeHelper::DateTimeToMillisecond(DateTime::Now()) / 1000; }

std::string EndlessGameData::ToJson() const {
  Json json = {{"index", index},
               {"level", level},
               {"expPercent", expPercent},
               {"pendingDraw", pendingDraw},
               {"dateSecond", dateSecond},
               {"levelBoost",
                {{"boostHealth", levelBoost.boostHealth},
                 {"boostSkorDamage", levelBoost.boostSkorDamage},
                 {"boostTap", levelBoost.boostTap}}}};
  for (const auto& [id, name] : FeatureNames) {
    if (const auto feature = features.find(id); feature != features.end()) json[name] = Json::parse(feature->second);
  }
  return json.dump();
}

std::optional<EndlessGameData> EndlessGameData::FromJson(const std::string& text) {
  if (IsNestedTooDeeply(text)) return std::nullopt;
  try {
    const Json json = Json::parse(text);
    EndlessGameData data;
    data.index = json.at("index");
    data.level = json.at("level");
    data.expPercent = json.at("expPercent");
    data.pendingDraw = json.at("pendingDraw");
    data.dateSecond = json.at("dateSecond");
    if (!IsPossible(data.index) || !IsPossible(data.level) || !IsPossible(data.pendingDraw)) return std::nullopt;
    if (const auto boost = json.find("levelBoost"); boost != json.end()) {
      data.levelBoost = {boost->at("boostHealth"), boost->at("boostSkorDamage"), boost->at("boostTap")};
      const auto [health, damage, tap] = data.levelBoost;
      if (!IsPossible(health) || !IsPossible(damage) || !IsPossible(tap)) return std::nullopt;
    }
    for (const auto& [id, name] : FeatureNames) {
      if (json.contains(name)) data.features[id] = json[name].dump();
    }
    return data;
  } catch (const Json::exception&) {
    return std::nullopt;
  }
}

void SaveEndlessData(const BoardData& board, const EndlessGameData& game) {
  SecuredPlayerPrefs::SetString(EndlessConstants::PPKeyEndlessPlayerData, board.ToJson());
  SecuredPlayerPrefs::SetString(EndlessConstants::PPKeyEndlessGameData, game.ToJson());
  Preferences::Get().Save();
}

std::optional<SavedEndlessRun> LoadEndlessData() {
  const auto board = BoardData::FromJson(SecuredPlayerPrefs::GetString(EndlessConstants::PPKeyEndlessPlayerData));
  const auto game = EndlessGameData::FromJson(SecuredPlayerPrefs::GetString(EndlessConstants::PPKeyEndlessGameData));
  if (!board || !game) return std::nullopt;
  return SavedEndlessRun{*board, *game};
}

void ClearEndlessData() {
  Preferences::Get().Delete(EndlessConstants::PPKeyEndlessPlayerData);
  Preferences::Get().Delete(EndlessConstants::PPKeyEndlessGameData);
  Preferences::Get().Save();
}
