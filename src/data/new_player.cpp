#include "data/new_player.h"

#include "engine/base/table.h"

namespace {

// {"NAME": number, ...}
template <class Id>
OrderedMap<Id, int> Counts(const TableRow& row, const char* field) {
  OrderedMap<Id, int> counts;
  if (!row.Has(field)) return counts;
  const TableRow list = row.Row(field);
  for (const std::string& name : list.FieldNames()) {
    if (const auto id = FromName<Id>(name)) {
      counts[*id] = list.Int(name, {.least = 0});
    } else {
      list.Complain(name, "is no known name");
    }
  }
  return counts;
}

PlayerRuntimeData ReadPlayer(const TableRow& row) {
  PlayerRuntimeData player;
  player.playerName = row.Text("playerName");
  player.idea = row.Int("idea", 0);
  player.stone = row.Int("stone", 0);
  player.gem = row.Int("gem", 0);
  player.pizzaSlice = row.Int("pizzaSlice", 0);
  player.bookNeutral = row.Int("bookNeutral", 0);
  player.bookEpic = row.Int("bookEpic", 0);
  player.bookLegendary = row.Int("bookLegendary", 0);
  player.bookZhuangBi = row.Int("bookZhuangBi", 0);
  player.petFood = row.Int("petFood", 0);
  player.bossTicket = row.Int("bossTicket", 0);
  player.tutorialIndex = row.Int("tutorialIndex", 0);
  player.maxEndlessIndex = row.Int("maxEndlessIndex", 0);
  player.artifactsDict = Counts<ArtifactId>(row, "artifacts");
  player.tcuDict = Counts<TapChallengeUpgradeType>(row, "research");
  player.cardsDict = Counts<CardId>(row, "cards");
  for (const TableRow& deck : row.Rows("decks")) {
    player.decksList.push_back(deck.Has("cards") ? deck.Enums<CardId>("cards") : Deck());
  }
  if (row.Has("shownLocks")) {
    for (const auto id : row.Enums<TutorialShownLockId>("shownLocks")) player.tutorialShownLockDict[id] = {id, 1};
  }
  return player;
}

}  // namespace

PlayerStartTable ReadPlayerStartTable() {
  PlayerStartTable start;
  const Table table = ReadTable("tables/new_player.json");
  for (const TableRow& row : table) {
    if (row.Name() == "newPlayer") start.newPlayer = ReadPlayer(row);
    if (row.Name() == "debugPlayer") start.debugPlayer = ReadPlayer(row);
    if (row.Name() != "rules") continue;
    start.startAsDebugPlayer = row.Bool("startAsDebugPlayer");
    start.bonusHealthPerLevel = row.Double("bonusHealthPerLevel", {.least = 0});
  }
  if (start.newPlayer.cardsDict.empty()) table.Refuse("has no \"newPlayer\" with cards");
  return start;
}
