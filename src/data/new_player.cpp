/*
 * Reads the table that says with what a player begins. ReadPlayerStartTable goes through the rows
 * by name; ReadPlayer builds a whole record from one, handing each list to the overload of
 * ReadList that fits its type. Single records are filled by ReadRecord, which asks the type itself
 * for its stored field names, so a new stored field of a kind that ReadField handles needs no
 * change here.
 */
#include "data/new_player.h"

#include "data/player_numbers.h"
#include "engine/tables/table.h"
#include "records/ids/card_ids.h"
#include "records/stored/text_record.h"

namespace {

// {"NAME": number, ...}
template <class Id>
OrderedMap<Id, int> Counts(const TableRow& row, const char* field) {
  OrderedMap<Id, int> counts;
  // A left-out field means none of them, not a mistake.
  if (!row.Has(field)) return counts;
  const TableRow list = row.Row(field);
  for (const std::string& name : list.FieldNames()) {
    // An unknown name is complained of and gets no entry.
    if (const auto id = FromName<Id>(name)) {
      counts[*id] = list.Int(name, {.least = 0});
    } else {
      list.Complain(name, "is no known name");
    }
  }
  return counts;
}

// Whatever is no plain number or flag is written as it is stored, ids by their names.
template <class T>
void ReadField(const TableRow& row, const char* field, T& value) {
  // The branches are chosen at compile time, since an assignment such as value = row.Bool(field)
  // would not compile for every type.
  if constexpr (std::is_same_v<T, bool>) {
    value = row.Bool(field);
  } else if constexpr (std::is_same_v<T, int>) {
    value = row.Int(field, {.least = 0});
  } else if constexpr (std::is_same_v<T, double>) {
    value = row.Double(field, {.least = 0});
  } else if (!ReadText(row.Text(field), value)) {
    row.Complain(field, "cannot be read");
  }
}

template <class T>
void ReadField(const TableRow& row, const char* field, std::vector<T>& values) {
  // Lists may hold -1, while a single number must be at least 0. The cast cuts off fractions when
  // T is an int: 2.9 becomes 2.
  for (const double number : row.Numbers(field, {.least = -1, .most = 1e9})) values.push_back(static_cast<T>(number));
}

// By the names of its stored fields. What is left out stays as it is in a new record.
template <class Record>
Record ReadRecord(const TableRow& row) {
  Record record;
  Record::Fields(record, [&](const char* field, auto& value) {
    if (row.Has(field)) ReadField(row, field, value);
  });
  return record;
}

std::vector<TableRow> RowsIfAny(const TableRow& row, const char* field) {
  return row.Has(field) ? row.Rows(field) : std::vector<TableRow>();
}

template <class Record>
void ReadList(const TableRow& row, const char* field, std::vector<Record>& records) {
  for (const TableRow& entry : RowsIfAny(row, field)) records.push_back(ReadRecord<Record>(entry));
}

void ReadList(const TableRow& row, const char* field, MissionList& missions) {
  for (const TableRow& entry : RowsIfAny(row, field)) {
    // Missions are held by pointer, so each row gets a record of its own.
    missions.push_back(std::make_shared<MissionRecord>(ReadRecord<MissionRecord>(entry)));
  }
}

void ReadList(const TableRow& row, const char* field, std::vector<Deck>& decks) {
  // A row without "cards" still adds an empty deck, so the decks after it keep their places.
  for (const TableRow& deck : RowsIfAny(row, field))
    decks.push_back(deck.Has("cards") ? deck.Enums<CardId>("cards") : Deck());
}

template <class Id, class Record>
void ReadList(const TableRow& row, const char* field, OrderedMap<Id, Record>& records) {
  for (const TableRow& entry : RowsIfAny(row, field)) {
    const auto record = ReadRecord<Record>(entry);
    // Filed under the id in the record itself; of two with the same id the later one wins.
    records[record.id] = record;
  }
}

PlayerRuntimeData ReadPlayer(const TableRow& row) {
  PlayerRuntimeData player;
  player.playerName = row.Text("playerName");
  for (const PlayerNumber& number : EachPlayerNumber()) {
    player.*number.value = row.Int(number.name, {.least = 0}, 0);
  }
  player.artifactsDict = Counts<ArtifactId>(row, "artifacts");
  player.tcuDict = Counts<TapChallengeUpgradeType>(row, "research");
  player.cardsDict = Counts<CardId>(row, "cards");
  ReadList(row, "decks", player.decksList);
  ReadList(row, "challengeProgress", player.challengeProgressDict);
  ReadList(row, "cardPackProgress", player.cardPackProgressDict);
  ReadList(row, "cardUpgrades", player.cardUpgradePointDict);
  ReadList(row, "achievements", player.achievementData);
  ReadList(row, "dailyMissions", player.dailyMission);
  ReadList(row, "chests", player.battleChest);
  ReadList(row, "arenaBoards", player.arenaOffenseBoard);
  ReadList(row, "pets", player.petDataList);
  ReadList(row, "heroesChapters", player.heroesChallengeData);
  if (row.Has("career")) player.careerStatsData = ReadRecord<CareerStatsData>(row.Row("career"));
  if (row.Has("shownLocks")) {
    // Being named is enough: each lock gets index 1.
    for (const auto id : row.Enums<TutorialShownLockId>("shownLocks")) player.tutorialShownLockDict[id] = {id, 1};
  }
  return player;
}

}  // namespace

PlayerStartTable ReadPlayerStartTable() { return ReadPlayerStartTable(ReadTable("tables/new_player.json")); }

PlayerStartTable ReadPlayerStartTable(const Table& table) {
  PlayerStartTable start;
  for (const TableRow& row : table) {
    // Rows are told apart by name alone, so the order of different rows does not matter.
    if (row.Name() == "newPlayer") start.newPlayer = ReadPlayer(row);
    if (row.Name() == "debugPlayer") start.debugPlayer = ReadPlayer(row);
    if (row.Name() == "debugDeck") {
      // The cards are read even while "use" is off; only taking them over depends on it. The debug
      // career works alike.
      const Deck deck = row.Enums<CardId>("cards");
      if (row.Bool("use")) start.debugDeck = deck;
    }
    if (row.Name() == "debugCareer") {
      const auto career = ReadRecord<CareerStatsData>(row);
      if (row.Bool("use")) start.debugCareer = career;
    }
    // Everything below in the loop belongs to the row "rules".
    if (row.Name() != "rules") continue;
    start.startAsDebugPlayer = row.Bool("startAsDebugPlayer");
    start.bonusHealthPerLevel = row.Double("bonusHealthPerLevel", {.least = 0});
  }
  // Checked after the loop because the row may stand anywhere. A missing row and one without cards
  // both leave this empty.
  if (start.newPlayer.cardsDict.empty()) table.Refuse("has no \"newPlayer\" with cards");
  return start;
}
