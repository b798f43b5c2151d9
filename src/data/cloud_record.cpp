/*
 * Turns the player's record into one JSON text and reads the server's answer back. ForEachNumber
 * and ForEachPart name the keys once for both directions, and overloads of Up and Down choose the
 * shape by the type of each part. Reading fills a new PlayerRuntimeData: optional keys that are
 * absent leave its initial values, while a missing required key or a broken value throws.
 * FromFunctionData catches that and answers nothing, so callers never see a half-read record.
 */
#include "data/cloud_record.h"

#include <cmath>
#include <limits>
#include <nlohmann/json.hpp>

#include "data/player_runtime_data.h"
#include "engine/base/log.h"
#include "records/ids/card_links.h"
#include "records/stored/text_record.h"

namespace {

using Json = nlohmann::ordered_json;

// The strings are the keys of the format: after renaming one, a number sent under the old name
// would be passed over without an error.
void ForEachNumber(auto& data, auto number) {
  number("idea", data.idea);
  number("stone", data.stone);
  number("gem", data.gem);
  number("pizzaSlice", data.pizzaSlice);
  number("bookNeutral", data.bookNeutral);
  number("bookEpic", data.bookEpic);
  number("bookLegendary", data.bookLegendary);
  number("bookZhuangBi", data.bookZhuangBi);
  number("petFood", data.petFood);
  number("tutorialIndex", data.tutorialIndex);
  number("bossTicket", data.bossTicket);
  number("maxEndlessIndex", data.maxEndlessIndex);
  number("favouriteDeckId", data.favouriteDeckId);
}

// Each type in this list needs an Up and a Down that fits it.
void ForEachPart(auto& data, auto part) {
  part("cardList", data.cardsDict);
  part("artifactList", data.artifactsDict);
  part("tcuList", data.tcuDict);
  part("challengeProgress", data.challengeProgressDict);
  part("cardPackProgress", data.cardPackProgressDict);
  part("cardUpgradePoint", data.cardUpgradePointDict);
  part("decksList", data.decksList);
  part("careerStats", data.careerStatsData);
  part("achievementData", data.achievementData);
  part("dailyMission", data.dailyMission);
  part("battleChest", data.battleChest);
  part("bounds", data.bounds);
  part("tutorialShownLock", data.tutorialShownLockDict);
  part("DateTimeAndValue", data.dtavDict);
  part("heroesChallengeData", data.heroesChallengeData);
  part("dailyMissionStreak", data.dailyMissionStreak);
}

// --- Up

Json Up(const auto& record) {
  Json map = Json::object();
  for (const auto& [name, text] : ToFields(record)) map[name] = text;
  return map;
}

// Overloads for entries have to stand above the vector template that calls them. Those declared
// after it are not considered there, and the general one above could take the entry instead.
Json Up(const std::shared_ptr<MissionRecord>& mission) { return Up(*mission); }
Json Up(const CardId& card) { return ToInt(card); }

// Picked for maps whose value is a plain int: three copies of card 12 give {"id": 12, "count": 3}.
template <class E>
Json Up(const std::pair<E, int>& entry) {
  return {{"id", ToInt(entry.first)}, {"count", entry.second}};
}

template <class E, class Progress>
Json Up(const std::pair<E, Progress>& entry) {
  return {{"id", ToInt(entry.first)}, {"index", entry.second.index}};
}

Json Up(const std::pair<DateTimeAndValueEnum, DateTimeAndValueClass>& entry) {
  const DateTimeAndValueClass& stamp = entry.second;
  return {{"id", ToInt(stamp.id)},
          {"time", PackDateTime(stamp.time)},
          {"value", stamp.value},
          {"extraSaveString", stamp.extraSaveString}};
}

template <class Entry>
Json Up(const std::vector<Entry>& entries) {
  Json list = Json::array();
  for (const Entry& entry : entries) list.push_back(Up(entry));
  return list;
}

template <class E, class Value>
Json Up(const OrderedMap<E, Value>& map) {
  // Copied into a vector of pairs, so that the overload above makes the list entry by entry.
  return Up(std::vector(map.begin(), map.end()));
}

// Upgrades go up as a map, not a list: card 12 is filed under "12" and carries its id inside too,
// where Down looks for it.
Json Up(const OrderedMap<CardId, CardUpgradePoint>& map) {
  Json all = Json::object();
  for (const auto& [id, record] : map) {
    Json slots = Json::array();
    for (const int slot : record.indexes) slots.push_back({{"index", slot}});
    all[std::to_string(ToInt(id))] = {{"id", ToInt(id)}, {"level", record.level}, {"indexes", slots}};
  }
  return all;
}

Json Up(const PlayerBound& bounds) {
  Json map = Json::object();
  PlayerBound::ForEach(bounds, [&](const DailyBoundCount& bound) { map[bound.Key()] = Up(bound); });
  return map;
}

// --- Down. What cannot be read throws; cards and ids that this game does not know are left out.

std::string Text(const Json& value) { return value.is_string() ? value.get<std::string>() : value.dump(); }

int Int(const Json& value) {
  double number = 0;
  // Written as a negated <=, because NaN fails that comparison and is refused this way. A text
  // such as "12" passes; 2.9 is cut to 2.
  if (!ReadText(Text(value), number) || !(std::abs(number) <= std::numeric_limits<int>::max())) {
    throw std::runtime_error(value.dump() + " is no whole number");
  }
  return static_cast<int>(number);
}

template <class Record>
void Down(const Json& json, Record& record) {
  TextFields fields;
  // FromFields works on text, so numbers and flags are turned into text first.
  for (const auto& [name, value] : json.items()) fields.emplace_back(name, Text(value));
  // The record is handed in as it stands and replaced only when the whole reading succeeded.
  const std::optional<Record> read = FromFields(fields, record);
  if (!read) throw std::runtime_error(json.dump() + " is broken");
  record = *read;
}

void Down(const Json& json, std::shared_ptr<MissionRecord>& mission) {
  // emplace_back in the vector overload leaves a null pointer, so the record has to be made first.
  mission = std::make_shared<MissionRecord>();
  Down(json, *mission);
}

void Down(const Json& json, Deck& deck) {
  for (const Json& card : json) {
    if (const auto id = static_cast<CardId>(Int(card)); IsKnown(id)) deck.push_back(id);
  }
}

template <class Entry>
void Down(const Json& json, std::vector<Entry>& entries) {
  for (const Json& entry : json) Down(entry, entries.emplace_back());
}

void DownValue(const Json& json, int& count) { count = Int(json.at("count")); }
void DownValue(const Json& json, DateTimeAndValueClass& stamp) { Down(json, stamp); }

void DownValue(const Json& json, CardUpgradePoint& record) {
  for (const Json& slot : json.at("indexes")) record.indexes.push_back(Int(slot.at("index")));
  // Without a stored level, three indexes make one level: seven give 7 / 3 + 1 = 3. The result is
  // at least 1.
  const int levelByPoints = static_cast<int>(record.indexes.size()) / 3 + 1;
  record.id = static_cast<CardId>(Int(json.at("id")));
  record.level = std::max(1, json.contains("level") ? Int(json.at("level")) : levelByPoints);
}

template <class Progress>
void DownValue(const Json& json, Progress& progress) {
  progress = {static_cast<decltype(progress.id)>(Int(json.at("id"))), Int(json.at("index"))};
}

template <class E, class Value>
void Down(const Json& json, OrderedMap<E, Value>& map) {
  // Walking a JSON map yields its values, so this loop reads the upgrades as well as the lists.
  for (const Json& entry : json) {
    const auto id = static_cast<E>(Int(entry.at("id")));
    // Clears an earlier entry with the same id, whose indexes would otherwise be added to.
    if (IsKnown(id)) DownValue(entry, map[id] = {});
  }
}

void Down(const Json& json, PlayerBound& bounds) {
  PlayerBound::ForEach(bounds, [&](DailyBoundCount& bound) {
    if (json.contains(bound.Key())) {
      Down(json.at(bound.Key()), bound);
    } else {
      bound.Reset();
    }
  });
}

void Require(const Json& map, std::initializer_list<const char*> keys) {
  for (const char* key : keys) map.at(key);
}

PlayerRuntimeData Read(const Json& answer) {
  Require(answer, {"staticInfo", "recoverycode", "cardList", "decksList"});
  const Json& single = answer.at("staticInfo");
  Require(single, {"playername", "idea", "gem", "maxEndlessIndex"});

  PlayerRuntimeData data;
  data.playerName = Text(single.at("playername"));
  data.recoveryCode = Text(answer.at("recoverycode"));
  ForEachNumber(data, [&](const char* key, int& number) {
    if (single.contains(key)) number = Int(single.at(key));
  });
  ForEachPart(data, [&](const char* key, auto& part) {
    if (answer.contains(key)) Down(answer.at(key), part);
  });
  if (answer.contains("petDataList")) Down(answer.at("petDataList"), data.petDataList);
  return data;
}

}  // namespace

std::string ToFunctionData(const PlayerRuntimeData& data, const std::string& playerId) {
  Json map = {{"playerid", playerId}, {"playername", data.playerName}};
  ForEachNumber(data, [&](const char* key, int number) { map[key] = number; });
  ForEachPart(data, [&](const char* key, const auto& part) { map[key] = Up(part); });
  // replace writes a replacement character for invalid UTF-8, where the default would throw.
  return map.dump(-1, ' ', false, Json::error_handler_t::replace);
}

std::optional<PlayerRuntimeData> FromFunctionData(const std::string& answer) {
  try {
    // The catch below takes std::exception because errors of the JSON library do not derive from
    // std::runtime_error.
    return Read(Json::parse(answer));
  } catch (const std::exception& trouble) {
    LogWarning(std::string("The record from the cloud cannot be read and is left alone: ") + trouble.what());
    return std::nullopt;
  }
}
