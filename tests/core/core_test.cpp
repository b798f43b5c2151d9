#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <thread>
#include <vector>

#include "core/constants/game_constant_data.h"
#include "core/constants/game_constants.h"
#include "core/shell/app_debug.h"
#include "core/util/action_queue.h"
#include "core/util/iter_id.h"
#include "core/util/rngsus.h"
#include "engine/base/format.h"
#include "engine/base/log.h"
#include "engine/base/map.h"
#include "records/ids/scene_ids.h"
#include "records/number/number.h"

namespace {

using ::testing::ElementsAre;

TEST(Format, FillsInPatterns) {
  const struct {
    std::string result;
    const char* text;
  } cases[] = {
      {Format("{0} / {1}", 3, 8), "3 / 8"},
      {Format("{1}{0}{1}", "a", std::string("b")), "bab"},
      {Format("char_{0:000000}", 45010), "char_045010"},
      {Format("{0:00}:{1:00}:{2:00}", 105, 7, 0), "105:07:00"},
      {Format("{0:#,0} {1:#,0} {2:#,0} {3:#,0}", 999, 1280, -123456, 1234567.8), "999 1,280 -123,456 1,234,568"},
      {Format("{0:000}", -5), "-005"},
      {Format("{0:0.0}", 5), "5.0"},
      {Format("x{0:0.0}", 1.25), "x1.3"},
      {Format("{0:0.0}", 0.05f), "0.1"},
      {Format("{0:0.0}", 99.96), "100.0"},
      {Format("{0:0}", -0.4), "0"},
      {Format("{0:0.000}", 0.0004), "0.000"},
      {Format("{0:0}", 1e18), "1000000000000000000"},
      {Format("{0}", 0.1f), "0.1"},
      {Format("{0}", 1234567.8f), "1234568"},
      {Format("{0}", 12345678.0f), "1.234568E+07"},
      {Format("{0}", -0.00001f), "-1E-05"},
      {Format("{0}", 0.1 + 0.2), "0.3"},
      {Format("{0}", 1500.0), "1500"},
      {Format("{0}", 0.0), "0"},
      {Format("+{0}", Number(1234567)), "+1.234M"},
      {Format("{10}", 0, 1, 2, 3, 4, 5, 6, 7, 8, 9, "ten"), "ten"},
      {Format("plain", 1), "plain"},
  };
  for (const auto& c : cases) EXPECT_EQ(c.result, c.text);
}

TEST(Format, ShowsWhatItCannotFillInAndLogsItOnce) {
  int lines = 0;
  SetLogListener([&](LogLevel, const std::string&) { ++lines; });
  for (int i = 0; i < 3; ++i) EXPECT_EQ(Format("{0} of {1}", 3), "3 of {1}");
  EXPECT_EQ(lines, 1);
  EXPECT_EQ(Format("{0:x} {} {-1} {", 3), "{0:x} {} {-1} {");
  SetLogListener({});
}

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

TEST(Map, IsReadInBothDirectionsAndRefusesDoubles) {
  Map<std::string_view, int> scenes = SceneId::IntPair();
  EXPECT_EQ(scenes.GetKey(2), SceneId::Endless);
  EXPECT_THROW(scenes.Add("another", 2), std::invalid_argument);
  EXPECT_FALSE(scenes.HasKey("another"));
  scenes.RemoveOnValue(2);
  EXPECT_THROW(scenes.GetValue(SceneId::Endless), std::out_of_range);
  EXPECT_EQ(scenes.GetValue(SceneId::ArenaBattle), 5);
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
