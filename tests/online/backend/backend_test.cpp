/*
 * Tests the online backend at three depths: the store that runs database work, the maker of
 * rivals, and whole requests sent through Ask. Start returns a future for a job's answer, and a
 * job can wrap its changes in Transact. The request tests change something and then read it back
 * through another function, since the record, the defense board and the rivals draw on shared
 * data.
 */
#include <gmock/gmock.h>

#include "cards/catalogue/card_factory.h"
#include "engine/system/clock.h"
#include "engine/tables/table.h"
#include "online/backend/backend_content.h"
#include "online/backend/backend_store.h"
#include "online/backend/rivals.h"
#include "online/backend/sql.h"
#include "online/cloud/arena_answers.h"
#include "support/online_game.h"

namespace {

using Backend = OnlineGame;

TEST_F(Backend, OnARunningClockWorkIsDoneInOrderOnAnotherThread) {
  Clock::Get().Release();
  std::vector<int> done;
  std::promise<void> disk;
  // Declared outside the block because the answer is read after the store is closed.
  std::future<FirebaseResponse> last;
  {
    BackendStore store(DatabaseFile());
    // The first job waits for the promise and holds up the three behind it, so last cannot be
    // ready until disk is set.
    store.Start([&] { return disk.get_future().wait(), ""; });
    for (int i = 0; i < 3; ++i) last = store.Start([&done, i] { return done.push_back(i), "answer"; });
    EXPECT_EQ(last.wait_for(std::chrono::seconds(0)), std::future_status::timeout);
    disk.set_value();
  }
  EXPECT_THAT(done, testing::ElementsAre(0, 1, 2)) << "closing finishes what has been started";
  EXPECT_EQ(last.get().response, "answer");
}

TEST_F(Backend, WhatDoesNotFitOnTheDiskIsUndoneAsAWhole) {
  SignUp();
  BackendStore store(DatabaseFile());
  const auto overfill = [](SQLite::Database& db) {
    // Clears the records, then forbids the file to grow, so the million characters below find no
    // room and both updates must be undone.
    db.exec("UPDATE players SET record = NULL; PRAGMA max_page_count = 1");
    sql::Change(db, "UPDATE players SET name = ?", std::string(1'000'000, 'x'));
  };
  EXPECT_THAT(store.Start([&] { return store.Transact(overfill), ""; }).get().error, testing::HasSubstr("full"));
  EXPECT_EQ(Ask("player-getPlayerData")["data"]["staticInfo"]["playername"], "Ada");
}

TEST_F(Backend, OnlyAWholeUploadChangesTheRecord) {
  SignUp();
  const CloudValue record = Ask("player-getPlayerData");
  const std::string halfUpload = CloudValue{{"playerid", Account().FirebaseUserId()}, {"playername", "Eve"}}.dump();
  EXPECT_NE(wire->backend->Call({}, "player-setPlayerData", halfUpload).get().error, "");
  // Creating a player who exists leaves the name alone, and the upgrade below shows up in the
  // arena's levels but not in the record.
  Ask("player-createDefaultPlayer", {{"playername", "Eve"}});
  Ask("player-updateCardUpgradePoint", {{"cardUpgradePoint", {{"3", {{"id", 3}, {"level", 9}}}}}});
  EXPECT_EQ(Ask("player-getPlayerData"), record);

  Ask("arena-updateCurrentDefenseBoard", {{"defenseboard", {{{"cardid", "3"}, {"col", "2"}, {"row", "0"}}}}});
  EXPECT_EQ(Ask("arena-getDefenseBoard")["data"]["levelData"]["3"], 9);
}

TEST_F(Backend, RivalsAreAMatchForThePlayer) {
  const TableComplaints complaints;
  const ArenaRules rules = ReadBackendContent().arena;
  EXPECT_THAT(complaints.lines, testing::IsEmpty());
  Contender player{.rating = 1200};
  // Levels run 1, 2, 3 and over again: card 4 gets 1 + 4 % 3 = 2, and a rival who holds it must
  // have 3 * (2 - 1) = 3 upgrade points for it.
  for (int card = 0; card < 12; ++card) player.levels[static_cast<CardId>(card)] = 1 + card % 3;

  for (uint64_t seed = 0; seed < 30; ++seed) {
    const std::vector<OtherPlayerArg> rivals = MakeRivals(rules, player, seed);
    EXPECT_LT(rivals.back().rating, 1200);
    EXPECT_LT(rivals.back().defenseBoard.size(), rivals.front().defenseBoard.size());
    for (const OtherPlayerArg& rival : rivals) {
      EXPECT_NEAR(rival.rating, 1200, rules.ratingRange);
      EXPECT_TRUE(IsSoundBoard(rival.defenseBoard));
      for (const DefenseBoardInstance& card : rival.defenseBoard) {
        ASSERT_TRUE(player.levels.contains(card.cardId)) << "he has no such card";
        const int level = player.levels.at(card.cardId);
        EXPECT_EQ(rival.levelData.at(card.cardId), level);
        EXPECT_EQ(card.col == 2, CardFactory::Instance().GetRole(card.cardId) == CardRole::Tank);
        EXPECT_EQ(std::ssize(rival.upgradePoints.at(card.cardId)), 3 * (level - 1));
      }
    }
  }
}

TEST_F(Backend, RivalsKeepTheirTeamsAllDayAndLearnWithThePlayerWhoNeedNotSaveACopy) {
  SignUp();
  const auto rivals = [this] { return Ask("arena-getPlayersInRange")["data"]["result"]; };
  const CloudValue before = rivals();
  for (const CardId id : Player().cardsList) {
    // Cards without an upgrade list are passed over; they are the source of level 1 in the final
    // check.
    if (Player().GetCardUpgradePointsList(id)) Player().SetCardUpgradeLevel(id, 50);
  }
  const CloudValue after = rivals();
  std::set<int> levels;
  for (const auto& [id, rival] : after.items()) {
    EXPECT_EQ(rival["defenseboard"], before[id]["defenseboard"]);
    for (const CloudValue& level : rival["levelData"]) levels.insert(level.get<int>());
  }
  EXPECT_THAT(levels, testing::ElementsAre(1, 50)) << "some of his cards were never upgraded";
}

}  // namespace
