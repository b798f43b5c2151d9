#include "endless_cards/poker_cards_raw_data.h"

#include <nlohmann/json.hpp>

#include "core/shell/app_debug.h"
#include "records/stored/json_depth.h"
#include "records/stored/text_record.h"

using Json = nlohmann::ordered_json;

namespace {

// One that cannot be read must not cost the player his cards.
DateTimeAndValueClass ReadStamp(const Json& json) {
  const auto stamp = FromJson(json.dump(), DateTimeAndValueClass{.time = DateTime::Now()});
  if (!stamp) AppDebug::LogWarning("The saved run holds a broken cooldown, " + json.dump() + ": its skill is ready");
  return stamp.value_or(DateTimeAndValueClass{});
}

}  // namespace

std::string PokerCardsRawData::ToJson() const {
  Json stamps = Json::array();
  for (const DateTimeAndValueClass& stamp : currentSkillDtavString) stamps.push_back(Json::parse(::ToJson(stamp)));
  return Json{{"currentCards", currentCards},
              {"currentPicks", currentPicks},
              {"currentSkills", currentSkills},
              {"currentSkillDtavString", stamps}}
      .dump();
}

std::optional<PokerCardsRawData> PokerCardsRawData::FromJson(const std::string& text) {
  if (IsNestedTooDeeply(text)) return std::nullopt;
  try {
    const Json json = Json::parse(text);
    const auto ids = [&json](const char* name) { return json.value(name, std::vector<PokerCardsId>{}); };
    PokerCardsRawData data{ids("currentCards"), ids("currentPicks"), ids("currentSkills")};
    for (const Json& stamp : json.value("currentSkillDtavString", Json::array())) {
      data.currentSkillDtavString.push_back(ReadStamp(stamp));
    }
    return data;
  } catch (const Json::exception&) {
    return std::nullopt;
  }
}
