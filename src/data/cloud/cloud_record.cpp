/*
 * Writes the player's record as one JSON map and reads the server's answer back into a fresh
 * record. Both directions walk the same two lists of keys, ForEachNumber and ForEachCloudPart, so
 * a key written on the way up is looked for under the same name on the way down. Overloads of Up
 * and Down pick the shape for each part by its type. A std::runtime_error on the way down ends the
 * whole reading, so a half-read record never gets out.
 */
#include "data/cloud/cloud_record.h"

#include <algorithm>
#include <cmath>
#include <nlohmann/json.hpp>

#include "core/constants/game_constant_data.h"
#include "core/shell/app_debug.h"
#include "data/cloud/firebase_packet.h"
#include "data/player_numbers.h"
#include "records/ids/card_links.h"
#include "records/stored/text_record.h"

namespace {

using cloud::Entry, cloud::Int, cloud::List, cloud::Text;

void ForEachNumber(auto& data, auto number) {
  for (const PlayerNumber& each : EachPlayerNumber()) number(each.name, data.*each.value);
  number("favouriteDeckId", data.favouriteDeckId);
}

// A part added here needs both a conversion for Up and an overload of Down that fits its type.
void ForEachCloudPart(auto& data, auto part) {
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

CloudValue Up(const auto& part) { return FirebasePacket::Convert(part); }
CloudValue Up(const std::vector<Deck>& decks) { return FirebasePacket::ConvertDeck(decks); }
CloudValue Up(const MissionList& missions) { return FirebasePacket::ConvertMissionRuntimeList(missions); }

// --- Down. What cannot be read throws; cards and ids that this game does not know are left out.

// How many of a record's first fields must be there.
template <class Record>
constexpr size_t RequiredFields = SIZE_MAX;
// Every field is required by default, as no place reaches SIZE_MAX. Career stats may lack the
// fourteenth field and later ones.
template <>
constexpr size_t RequiredFields<CareerStatsData> = 13;
constexpr size_t RequiredBounds = 2;

bool IsFinite(const auto&) { return true; }
bool IsFinite(double value) { return std::isfinite(value); }
bool IsFinite(const std::vector<double>& values) {
  return std::ranges::all_of(values, [](double value) { return std::isfinite(value); });
}

template <class Record>
void Down(const CloudValue& json, Record& record) {
  cloud::Map(json);
  size_t place = 0;
  Record::Fields(record, [&](const std::string& name, auto& value) {
    // place counts from 0, so with 13 required fields places 0 to 12 go on to Entry, which throws
    // when they are missing.
    if (place++ >= RequiredFields<Record> && !json.contains(name)) return;
    const std::string text = Text(Entry(json, name));
    // An empty text keeps the value that the record already had.
    if (text.empty()) return;
    if (!ReadText(text, value) || !IsFinite(value)) throw std::runtime_error('"' + name + "\" is broken");
  });
}

void Down(const CloudValue& json, MissionList& missions) {
  for (const CloudValue& entry : List(json)) {
    const std::string id = Text(Entry(entry, "id"));
    // An unknown mission is skipped with a warning before anything is added, while a missing id
    // throws in Entry.
    if (const auto mission = FromName<MissionId>(id); mission && IsKnown(*mission)) {
      Down(entry, *missions.emplace_back(std::make_shared<MissionRecord>()));
    } else {
      AppDebug::LogWarning("The record from the cloud has a mission that this game does not know: " + id);
    }
  }
}

void Down(const CloudValue& json, Deck& deck) {
  for (const CloudValue& card : List(json)) {
    // NoCard is dropped too, so a deck can come back shorter than its list.
    if (const auto id = static_cast<CardId>(Int(card)); IsKnown(id) && id != NoCard) deck.push_back(id);
  }
}

template <class Element>
void Down(const CloudValue& json, std::vector<Element>& elements) {
  // Appends, so the vector has to be empty beforehand.
  for (const CloudValue& entry : List(json)) Down(entry, elements.emplace_back());
}

void DownValue(const CloudValue& json, int& count) { count = Int(Entry(json, "count")); }

void DownValue(const CloudValue& json, DateTimeAndValueClass& stamp) {
  stamp.time = DateTime::Now();  // One without a time counts from now.
  // Must follow the line above: a time that was sent overwrites now, and an empty one keeps it.
  Down(json, stamp);
}

void DownValue(const CloudValue& json, CardUpgradePoint& record) {
  for (const CloudValue& slot : List(Entry(json, "indexes"))) record.indexes.push_back(Int(Entry(slot, "index")));
  // Whole division: the level starts at 1 and rises by one with each full set of
  // SkillPointPerLevel indexes. It counts only when no level was sent.
  const int levelByPoints = static_cast<int>(record.indexes.size()) / GameConstantData::SkillPointPerLevel + 1;
  record.id = static_cast<CardId>(Int(Entry(json, "id")));
  record.level = std::max(1, json.contains("level") ? Int(json.at("level")) : levelByPoints);
}

template <class Progress>
void DownValue(const CloudValue& json, Progress& progress) {
  progress = {static_cast<decltype(progress.id)>(Int(Entry(json, "id"))), Int(Entry(json, "index"))};
}

template <class E, class Value>
void Down(const CloudValue& json, OrderedMap<E, Value>& map) {
  // Upgrades arrive as a map keyed by card, the other parts as lists; walking either yields the
  // entries.
  for (const CloudValue& entry : std::is_same_v<Value, CardUpgradePoint> ? cloud::Map(json) : List(json)) {
    const auto id = static_cast<E>(Int(Entry(entry, "id")));
    // Assigning {} first clears what an earlier entry with the same id left, or indexes would pile
    // up.
    if (IsKnown(id)) DownValue(entry, map[id] = {});
  }
}

void Down(const CloudValue& json, PlayerBound& bounds) {
  size_t place = 0;
  PlayerBound::ForEach(bounds, [&](DailyBoundCount& bound) {
    // The first two bounds must be there, since Entry throws without them. Later ones may be
    // missing and are reset.
    if (place++ < RequiredBounds || json.contains(bound.Key())) {
      Down(Entry(json, bound.Key()), bound);
    } else {
      bound.Reset();
    }
  });
}

// CloudValue::at throws the library's own exception, which is no std::runtime_error and would slip
// past FromFunctionData. Read therefore calls at only after Require or contains has found the key.
void Require(const CloudValue& map, std::initializer_list<const char*> keys) {
  for (const char* key : keys) Entry(map, key);
}

PlayerRuntimeData Read(const CloudValue& answer) {
  Require(answer, {"staticInfo", "recoverycode", "cardList", "decksList"});
  const CloudValue& single = answer.at("staticInfo");
  Require(single, {"playername", "idea", "gem", "maxEndlessIndex"});

  PlayerRuntimeData data;
  data.playerName = Text(single.at("playername"));
  data.recoveryCode = Text(answer.at("recoverycode"));
  ForEachNumber(data, [&](const char* key, int& number) {
    if (single.contains(key)) number = Int(single.at(key));
  });
  ForEachCloudPart(data, [&](const char* key, auto& part) {
    if (answer.contains(key)) Down(answer.at(key), part);
  });
  if (answer.contains("petDataList")) Down(answer.at("petDataList"), data.petDataList);
  return data;
}

}  // namespace

std::string ToFunctionData(const PlayerRuntimeData& data, const std::string& playerId) {
  CloudValue map = {{"playerid", playerId}, {"playername", data.playerName}};
  ForEachNumber(data, [&](const char* key, int number) { map[key] = number; });
  ForEachCloudPart(data, [&](const char* key, const auto& part) { map[key] = Up(part); });
  return cloud::Dump(map);
}

std::optional<PlayerRuntimeData> FromFunctionData(const std::string& answer) {
  try {
    return Read(cloud::Parse(answer));
  } catch (const std::runtime_error& trouble) {
    AppDebug::LogWarning(std::string("The record from the cloud cannot be read and is left alone: ") + trouble.what());
    return std::nullopt;
  }
}
