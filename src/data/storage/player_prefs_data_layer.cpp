/*
 * Moves the player's record between PlayerRuntimeData and the signed preferences. ForEachPart
 * pairs the keys with the fields, and loading, saving and the search for leftovers all go through
 * it, so a part added there is covered by all three. The overloads of Write and Reader::Read
 * choose the form by the field's type: plain values take one key, lists and maps take one key for
 * each entry. Reader collects the keys that it cannot use; when there are some, LoadPlayerData
 * sets the old file aside and writes the repaired record back at once.
 */
#include "data/storage/player_prefs_data_layer.h"

#include <cstring>
#include <set>
#include <stdexcept>

#include "core/shell/app_debug.h"
#include "data/player_numbers.h"
#include "data/storage/secured_player_prefs.h"
#include "engine/base/read_number.h"
#include "engine/system/preferences.h"
#include "records/ids/card_ids.h"
#include "records/ids/card_links.h"
#include "records/stored/text_record.h"

namespace {

// Where ideas are stored, a player is.
const char* IdeaKey() { return NumberOf(&PlayerNumbers::idea).key; }

// Every part of the record with its key. Behind a key that ends in "_" and holds a list stands the number of the entry.
void ForEachPart(auto& data, auto part) {
  // The visitor gets a reference to the field itself, not a copy. Reading fills the record through
  // it, and Save compares its address.
  for (const PlayerNumber& number : EachPlayerNumber()) part(number.key, data.*number.value);
  part("player_name", data.playerName);
  part("recovery_code", data.recoveryCode);
  part("endless_deckid", data.endlessDeckId);
  part("favourite_deckid", data.favouriteDeckId);
  part("artifact_", data.artifactsDict);
  part("tcu_", data.tcuDict);
  part("card_", data.cardsDict);
  part("deck_", data.decksList);
  part("challengeprogress_", data.challengeProgressDict);
  part("cardpackprogress_", data.cardPackProgressDict);
  part("cardupgradepoint_", data.cardUpgradePointDict);
  part("tutorialshownlock_", data.tutorialShownLockDict);
  part("achievement_", data.achievementData);
  part("dailymission_", data.dailyMission);
  part("battlechest_", data.battleChest);
  part("dtav_", data.dtavDict);
  part("arena_offboard_", data.arenaOffenseBoard);
  part("pet_data_", data.petDataList);
  part("hcrun_", data.heroesChallengeData);
  part("dms_", data.dailyMissionStreak);
  part("careerstats_", data.careerStatsData);
}

std::string NumberedKey(const char* prefix, int index) { return prefix + std::to_string(index); }

// Of the entries that are there. A damaged file may have lost some in between.
std::set<int> IndexesOf(const char* prefix) {
  constexpr int Most = 10'000;  // Far above any list: decks are made up to their place.
  std::set<int> indexes;
  for (const std::string& key : Preferences::Get().KeysWith(prefix)) {
    // A key counts only when the rest of it is a number in range: "deck_12" gives 12, while other
    // words behind the prefix are passed over.
    const auto index = ReadNumber<int>(std::string_view(key).substr(std::strlen(prefix)));
    if (index && *index >= 0 && *index < Most) indexes.insert(*index);
  }
  return indexes;
}

// --- Lists and maps: one text for each entry

template <class E>
bool ReadId(int number, E& id) {
  // The id is set even when the answer is false. The decks' AddEntry needs this, as it still
  // compares the id with NoCard afterwards.
  id = static_cast<E>(number);
  return IsKnown(id);
}

std::string EntryToText(const Deck& deck) {
  std::vector<int> numbers;
  for (const CardId card : deck) numbers.push_back(ToInt(card));
  return ToText(numbers);
}

template <class Id>
std::string EntryToText(const std::pair<Id, int>& entry) {
  return ToText(std::vector{ToInt(entry.first), entry.second});
}

// The map's key is not written beside the record. AddEntry takes it from the record's own id, so
// the two must agree.
template <class Id, class Record>
std::string EntryToText(const std::pair<Id, Record>& entry) {
  return ToJson(entry.second);
}

std::string EntryToText(const std::shared_ptr<MissionRecord>& mission) { return ToJson(*mission); }

template <class Record>
std::string EntryToText(const Record& record) {
  return ToJson(record);
}

template <class Record>
Record Blank() {
  return {};
}

// A stamp without a time counts from now.
template <>
DateTimeAndValueClass Blank() {
  return {.time = DateTime::Now()};
}

// These answer false when the text cannot be used.

bool AddEntry(const std::string& text, std::vector<Deck>& decks) {
  std::vector<int> numbers;
  bool isSound = ReadText(text, numbers);
  // The deck is added even when its text cannot be read, so that it still fills its place and the
  // decks behind it keep theirs.
  Deck& deck = decks.emplace_back();
  for (const int number : numbers) {
    // Boards have empty places.
    if (CardId card; ReadId(number, card) || card == NoCard) {
      deck.push_back(card);
    } else {
      // An unknown card is left out and the rest of the deck stays, but the false answer gets its
      // key reported.
      isSound = false;
    }
  }
  return isSound;
}

template <class Id>
bool AddEntry(const std::string& text, OrderedMap<Id, int>& map) {
  std::vector<int> numbers;
  Id id;
  // Exactly two numbers, the id and its value, as EntryToText writes them. Anything else leaves
  // the map as it was.
  if (!ReadText(text, numbers) || numbers.size() != 2 || !ReadId(numbers[0], id)) return false;
  map[id] = numbers[1];
  return true;
}

template <class Id, class Record>
bool AddEntry(const std::string& text, OrderedMap<Id, Record>& map) {
  const std::optional<Record> record = FromJson(text, Blank<Record>());
  // Two entries with the same id end as one, and the one with the higher number wins, because
  // indexes are read in rising order.
  if (record) map[record->id] = *record;
  return record.has_value();
}

bool AddEntry(const std::string& text, MissionList& missions) {
  const std::optional<MissionRecord> mission = FromJson<MissionRecord>(text);
  if (mission) missions.push_back(std::make_shared<MissionRecord>(*mission));
  return mission.has_value();
}

template <class Record>
bool AddEntry(const std::string& text, std::vector<Record>& records) {
  const std::optional<Record> record = FromJson<Record>(text);
  if (record) records.push_back(*record);
  return record.has_value();
}

// --- Writing

void Write(const char* key, const std::string& value) { SecuredPlayerPrefs::SetString(key, value); }
void Write(const char* key, int value) { SecuredPlayerPrefs::SetInt(key, value); }
void Write(const char* key, const DailyMissionStreakRuntime& value) { Write(key, ToJson(value)); }
void Write(const char* key, const CareerStatsData& value) { Write(key, ToJson(value)); }

// Numbers the entries from 0 without gaps and deletes what a longer list had left behind. With 0
// to 4 stored and three entries to write, 0 to 2 are overwritten and 3 and 4 deleted; otherwise
// the next load would bring those two back.
template <class List>
void Write(const char* prefix, const List& list) {
  std::set<int> old = IndexesOf(prefix);
  int count = 0;
  for (const auto& entry : list) {
    old.erase(count);
    SecuredPlayerPrefs::SetString(NumberedKey(prefix, count++), EntryToText(entry));
  }
  for (const int index : old) Preferences::Get().Delete(NumberedKey(prefix, index));
}

// The template argument given below picks the general version. A plain call would choose this
// overload again and never end.
void Write(const char* prefix, const std::vector<Deck>& decks) {
  // A player always has decks: none at all means that they were never made.
  if (!decks.empty()) Write<std::vector<Deck>>(prefix, decks);
}

// --- Reading

class Reader {
 public:
  void Read(const char* key, std::string& value) {
    if (const auto text = Find(key)) value = *text;
  }

  void Read(const char* key, int& value) {
    const auto text = Find(key);
    if (text && !ReadText(*text, value)) broken.push_back(key);
  }

  void Read(const char* key, DailyMissionStreakRuntime& value) { ReadRecord(key, value); }
  void Read(const char* key, CareerStatsData& value) { ReadRecord(key, value); }

  void Read(const char* prefix, auto& list) {
    int next = 0;
    for (const int index : IndexesOf(prefix)) {
      // The set is sorted, so a jump shows a loss: after 0 and 1, index 3 finds next at 2, and
      // entry 2 is noted as broken.
      if (index > next) broken.push_back(NumberedKey(prefix, next));
      next = index + 1;
      // Decks are known by their place.
      constexpr bool isByPlace = std::is_same_v<decltype(list), std::vector<Deck>&>;
      // Empty decks fill the places before this one. If only decks 0 and 2 are stored, the list
      // grows to 2 and AddEntry appends deck 2 at its own place. The resize to next below fills
      // the place when the text failed its check and nothing was appended.
      if constexpr (isByPlace) list.resize(index);
      const std::string key = NumberedKey(prefix, index);
      const std::optional<std::string> text = Find(key);
      if (text && !AddEntry(*text, list)) broken.push_back(key);
      if constexpr (isByPlace) list.resize(next);
    }
  }

  // Tells a missing key from a bad one: a missing key is no damage and the field keeps its
  // default, while a key that is there but fails the check is noted as broken.
  std::optional<std::string> Find(const std::string& key) {
    std::optional<std::string> text = SecuredPlayerPrefs::Find(key);
    if (!text && Preferences::Get().Has(key)) broken.push_back(key);
    return text;
  }

  // Only boards have them.
  void DropEmptyPlaces(const char* prefix, std::vector<Deck>& decks) {
    for (size_t i = 0; i < decks.size(); ++i) {
      // AddEntry lets NoCard through for every list of decks, since it cannot tell a board from a
      // deck. Here the place is closed up and the deck counts as broken.
      if (std::erase(decks[i], NoCard) > 0) broken.push_back(NumberedKey(prefix, i));
    }
  }

  void Miss(const char* key) { broken.push_back(key); }
  bool HasBroken() const { return !broken.empty(); }

  void ReportBroken() const {
    std::string keys;
    for (const std::string& key : broken) keys += " " + key;
    AppDebug::LogWarning("Parts of the player's record cannot be read and start afresh:" + keys);
  }

 private:
  template <class Record>
  void ReadRecord(const char* key, Record& value) {
    // The field is replaced as a whole or not at all, so a text that cannot be parsed leaves the
    // default standing.
    const auto text = Find(key);
    if (!text) return;
    if (const std::optional<Record> record = FromJson<Record>(*text)) {
      value = *record;
    } else {
      broken.push_back(key);
    }
  }

  std::vector<std::string> broken;
};

}  // namespace

bool PlayerPrefsDataLayer::PlayerExist() { return Preferences::Get().Has(IdeaKey()); }

bool PlayerPrefsDataLayer::AnyPartExists() {
  bool exists = false;
  // Lends only its keys to the walk; its values are not looked at. Has finds the plain keys,
  // IndexesOf the numbered ones.
  const PlayerRuntimeData blank;
  ForEachPart(blank,
              [&](const char* key, const auto&) { exists |= Preferences::Get().Has(key) || !IndexesOf(key).empty(); });
  return exists;
}

PlayerRuntimeData PlayerPrefsDataLayer::LoadPlayerData() {
  PlayerRuntimeData data;
  Reader reader;
  ForEachPart(data, [&](const char* key, auto& value) { reader.Read(key, value); });
  // The result is dropped on purpose: Find is called only to note counts whose signature is wrong,
  // since the bounds are not among the parts of ForEachPart.
  PlayerBound::ForEach(data.bounds, [&](const DailyBoundCount& bound) { reader.Find(bound.Key()); });
  reader.DropEmptyPlaces("deck_", data.decksList);
  if (!PlayerExist()) reader.Miss(IdeaKey());
  if (reader.HasBroken()) {
    reader.ReportBroken();
    // Must come before SaveAll, which overwrites the damaged keys and deletes surplus entries.
    Preferences::Get().SetAside("damaged");
    SaveAll(data);  // The next start finds it sound.
  }
  data.bounds.Init();
  return data;
}

void PlayerPrefsDataLayer::SaveAll(const PlayerRuntimeData& data) {
  ForEachPart(data, [](const char* key, const auto& value) { Write(key, value); });
  Preferences::Get().Save();
}

// The part is known by its address, so it must point into this very record. The address of a copy
// matches nothing and throws before the preferences are saved.
void PlayerPrefsDataLayer::Save(const PlayerRuntimeData& data, const void* part) {
  bool isFound = false;
  ForEachPart(data, [&](const char* key, const auto& value) {
    if (&value != part) return;
    Write(key, value);
    isFound = true;
  });
  if (!isFound) throw std::logic_error("This is no part of the player's record.");
  Preferences::Get().Save();
}
