#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <thread>
#include <vector>

#include "core/constants/game_constant_data.h"
#include "core/constants/game_constants.h"
#include "core/shell/app_debug.h"
#include "core/util/action_queue.h"
#include "core/util/dictionaries.h"
#include "core/util/iter_id.h"
#include "core/util/rngsus.h"
#include "engine/base/log.h"

namespace {

using ::testing::ElementsAre;

TEST(ActionQueue, RunsOneActionAFrameInTheirOrder) {
  ActionQueue queue;
  std::vector<int> ran;
  queue.AddEntry([&] {
    ran.push_back(1);
    queue.AddEntry([&] { ran.push_back(3); });
  });
  queue.AddEntry([&] { ran.push_back(2); });
  for (size_t frame = 1; frame <= 3; ++frame) {
    queue.UpdateQueue();
    EXPECT_EQ(ran.size(), frame);
  }
  queue.UpdateQueue();
  EXPECT_THAT(ran, ElementsAre(1, 2, 3));
}

TEST(ActionQueue, TakesActionsOfOtherThreads) {
  ActionQueue queue;
  int ran = 0;
  std::vector<std::thread> threads;
  for (int i = 0; i < 4; ++i) {
    threads.emplace_back([&] {
      for (int n = 0; n < 1000; ++n) queue.AddEntry([&] { ++ran; });
    });
  }
  for (int i = 0; i < 2000; ++i) queue.UpdateQueue();
  for (std::thread& thread : threads) thread.join();
  for (int i = 0; i < 4000; ++i) queue.UpdateQueue();
  EXPECT_EQ(ran, 4000);
}

TEST(Dictionaries, KeepTheirKeysApart) {
  EventDictionary<char, int> events;
  int sum = 0;
  const Callback<int> add = [&](int value) { sum += value; };
  events.Subscribe('a', add);
  events.Subscribe('a', add);
  events.Invoke('a', 1);
  events.Invoke('b', 10);
  events.Unsubscribe('a', add);
  events.Invoke('a', 100);
  events.Clear();
  events.Invoke('a', 1000);
  EXPECT_EQ(sum, 102);

  MultiKeyDictionary<int, int, CommonPair> table;
  table[1][2] = {"x", "y"};
  EXPECT_TRUE(table.ContainsKey(1, 2));
  EXPECT_FALSE(table.ContainsKey(2, 1) || table.ContainsKey(1, 1));
  EXPECT_THAT(table[1][2].ToDict(), ElementsAre(testing::Pair("id", "x"), testing::Pair("value", "y")));
}

TEST(IterId, UsesFreedIdsAgain) {
  IterId ids;
  EXPECT_THAT((std::vector{ids.GetId(), ids.GetId(), ids.GetId()}), ElementsAre(0, 1, 2));
  ids.RemoveId(0);
  ids.RemoveId(7);
  EXPECT_EQ(ids.GetId(), 0);
  EXPECT_EQ(ids.GetId(), 3);
  ids.Clear();
  EXPECT_TRUE(ids.IsEmpty());
}

TEST(IterIdInstanceSet, LateAnswersNeverMeetANewRequest) {
  IterIdInstanceSet requests;
  const int late = requests.GetId();
  requests.ClearSet();
  const int next = requests.GetId();
  EXPECT_FALSE(requests.ExistInSet(late));
  EXPECT_TRUE(requests.ExistInSet(next));
  EXPECT_NE(late, next);
}

TEST(RNGsus, StaysBelowTheUpperBound) {
  bool seen[3] = {};
  for (int i = 0; i < 1000; ++i) {
    const int roll = RNGsus::RandomInteger(2, 5);
    ASSERT_TRUE(roll >= 2 && roll < 5) << roll;
    seen[roll - 2] = true;
    ASSERT_LT(RNGsus::GetRandomFromHundred(), 100);
  }
  EXPECT_THAT(seen, ElementsAre(true, true, true));
  EXPECT_EQ(RNGsus::RandomInteger(5, 5), 5);
}

TEST(AppDebug, LinesTellWhatTheyAre) {
  std::vector<LogLevel> levels;
  std::vector<std::string> lines;
  SetLogListener([&](LogLevel level, const std::string&) { levels.push_back(level); });
  const Callback<const std::string&> note = [&](const std::string& line) { lines.push_back(line); };
  AppDebug::Logged().Add(note);
  AppDebug::Log("hello");
  AppDebug::LogWarning("odd");
  AppDebug::LogError("wrong");
  AppDebug::LogDoneCall("Sync");
  AppDebug::LogErrorCall("Sync", "offline");
  AppDebug::Logged().Remove(note);
  SetLogListener({});
  EXPECT_THAT(lines, ElementsAre("Log: hello", "Warning: odd", "Warning: wrong", "Done Call: Sync",
                                 "Error Call: Sync > offline"));
  using enum LogLevel;
  EXPECT_THAT(levels, ElementsAre(Info, Warning, Error, Info, Error));
}

TEST(GameConstantData, WorldsOpenAtTheirIndex) {
  using enum CardFaction;
  const auto factions = GameConstantData::GetUnlockedFactionsByIndex;
  EXPECT_THAT(factions(249), ElementsAre(Neighbourhood));
  EXPECT_THAT(factions(250), ElementsAre(Neighbourhood, Laut));
  EXPECT_THAT(factions(2500), ElementsAre(Neighbourhood, Laut, Hawaii, Eggy, Seabie));
}

TEST(GameConstantData, KnowsWhereThePlatesLie) {
  const struct { int plate, row, column; } cases[] = {{0, 0, 2}, {3, 1, 2}, {7, 3, 2}};
  for (const auto& c : cases) {
    const auto [row, column] = GameConstantData::GetPlateCoord(c.plate);
    EXPECT_EQ(row, c.row);
    EXPECT_EQ(column, c.column);
  }
  EXPECT_THROW(GameConstantData::GetPlateCoord(8), std::out_of_range);
  EXPECT_THROW(GameConstantData::GetPlateCoord(-1), std::out_of_range);
}

TEST(GameConstantData, TellsHowMuchAStackedNeutralHeals) {
  EXPECT_EQ(GameConstantData::GetNeutralStackHealDescription(0), "Heal 25% health.");
  EXPECT_EQ(GameConstantData::GetNeutralStackHealDescription(2), "Heal 35% health.");
}

TEST(GameConstants, RaritiesThatAreNoneLookLikeNothing) {
  EXPECT_EQ(GameConstants::GetRarityTerm(CardRarity::ZhuangBi), "Generic/g_zhuangbi");
  EXPECT_EQ(GameConstants::GetBookIconByRarity(CardRarity::Rare), "icon/books/neutral");
  EXPECT_EQ(GameConstants::GetRarityTerm(CardRarity::Count), "");
  EXPECT_EQ(GameConstants::GetBookIconByRarity(CardRarity::Undefined), "");
}

}  // namespace
