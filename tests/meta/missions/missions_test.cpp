#include "data/storage/secured_player_prefs.h"
#include "engine/base/format.h"
#include "engine/base/log.h"
#include "meta/missions/mission_controller.h"
#include "records/ids/card_ids.h"
#include "support/mission_game.h"

namespace {

using namespace std::chrono_literals;
using Missions = MissionGame;

TEST_F(Missions, AnAchievementIsPaidOnceAndBringsTheNextOfItsChain) {
  const auto first = Achievement(MissionId::CollectCardsTierOne).GetDescription("Collect {0} cards");
  const MissionRuntime& next = Achievement(MissionId::CollectCardsTierTwo);
  const auto second = next.GetDescription("Collect {0} cards");
  while (!Achievement(MissionId::CollectCardsTierOne).Completed()) Player().AddCard(CardId::NeuPizzaBoy, 1);
  const int gems = Gems(), reward = Achievement(MissionId::CollectCardsTierOne).Reward().count;
  Press("Missions");
  Press("Achievements");
  EXPECT_FALSE(Sees(second));
  Press("Claim near " + first);
  game.RestartAfterPowerCut(SceneId::Deck);
  AchievementController::Instance()->ClaimAchievement(
      AchievementController::Instance()->GetClaimedMissions().at(0)->Id);
  EXPECT_EQ(Gems(), gems + reward);

  Press("Missions");
  Press("Achievements");
  EXPECT_FALSE(Sees(first));
  EXPECT_TRUE(Sees(second) && Sees(Format("{0}/*", Player().TotalCardCount())) && Sees("x1"));
  EXPECT_THROW(Press("Claim near " + second), std::runtime_error);
}

TEST_F(Missions, OnlyThoseAreDrawnThatThePlayerCanDo) {
  const auto isBossChallenge = [](MissionId id) { return ToName(id).starts_with("DM_CompleteBoss"); };
  const auto drawsBossChallenges = [&](int bestIndex) {
    Player().SetMaxEndlessIndex(bestIndex);
    for (int day = 0; day < 40; ++day) {
      Daily().UpdateDailyList(true);
      for (const auto& mission : Daily().DailyMissionRuntimes()) {
        if (isBossChallenge(mission->id)) return true;
      }
    }
    return false;
  };
  int first = std::numeric_limits<int>::max();
  for (const DailyMissionData& row : Daily().staticData.data) {
    if (isBossChallenge(row.data.id)) first = std::min(first, row.minEndlessIndex);
  }
  EXPECT_FALSE(drawsBossChallenges(first - 2));
  EXPECT_TRUE(drawsBossChallenges(first - 1));
}

TEST_F(Missions, ARerollCostsGemsAndSwapsOnlyItsRow) {
  Deal(MissionId::DM_TapCountTierOne);
  Daily().debugId.assign(2, MissionId::DM_ClearWaveTierOne);
  const int price = Daily().staticData.rerollCost;
  Player().AddToGem(2 * price - 1 - Gems());
  Press("Missions");
  Press("Reroll #3");
  EXPECT_TRUE(Sees(Mission(2).GetDescription("Clear {0} waves")));
  EXPECT_EQ(robot::FindControl("Reroll")->state, robot::Control::State::Disabled);
  Daily().RerollDailyMission(0);

  game.RestartAfterPowerCut(SceneId::Deck);
  EXPECT_EQ(Gems(), price - 1);
  for (size_t i = 0; i < 5; ++i) EXPECT_EQ(Mission(i).id == MissionId::DM_ClearWaveTierOne, i == 2) << i;
}

TEST_F(Missions, AFinishedOneIsClaimedAndCannotBeSwappedAnyMore) {
  Deal(MissionId::DM_TapCountTierOne);
  Player().AddToGem(1000);
  Press("Missions");
  Press("Reroll #5");
  Deal(MissionId::DM_TapCountTierOne);
  Mission(4).index = Mission(4).valueIndexes.at(0);
  Mission(4).OnIndexUpdated();
  EXPECT_THROW(Press("Reroll #5"), std::runtime_error);
}

TEST_F(Missions, TheStreakPaysItsDaysAndStartsOverAfterTheLast) {
  const std::vector<DailyMissionStreakData> days = Daily().staticData.streakData;
  for (size_t day = 0; day <= days.size(); ++day) {
    Deal(MissionId::DM_KillNeutralsTierTwo);  // Pays books.
    const int gems = Gems();
    ClaimAll();
    EXPECT_EQ(Gems(), gems) << "not before the gifts are collected";
    CollectGifts();
    ClaimAll();
    CollectGifts();
    EXPECT_EQ(Gems(), gems + days[day % days.size()].reward.count);
    game.Sleep(24h);
  }
}

TEST_F(Missions, AFinishedDayCountsThoughItsLastGiftWasNeverCollected) {
  ClaimAll();
  game.Restart(SceneId::Deck, 24h);
  EXPECT_EQ(Daily().DailyMissionStreak().index, 1) << "the game was closed";
  ClaimAll();
  game.MoveClock(24h);
  CollectGifts();
  EXPECT_EQ(Daily().DailyMissionStreak().index, 2) << "midnight came";
  ClaimAll();
  const int gems = Gems();
  game.RestartAfterPowerCut();
  game.RestartAfterPowerCut();
  EXPECT_EQ(Daily().DailyMissionStreak().index, 3) << "the power was cut";
  EXPECT_EQ(Gems(), gems + Daily().staticData.streakData.at(2).reward.count);
}

TEST_F(Missions, AnAchievementWhoseRowIsMissingKeepsItsRecord) {
  constexpr MissionId NoRow = MissionId::DM_TapCountTierOne;
  MissionList& records = Player().Data().achievementData;
  records.push_back(std::make_shared<MissionRecord>(MissionRecord{.id = NoRow, .claimed = true}));
  for (int starts = 0; starts < 2; ++starts) game.Restart();
  EXPECT_EQ(Player().Data().achievementData.back()->id, NoRow);
}

TEST_F(Missions, ADailyOneWhoseRowIsMissingKeepsItsPlaceSoThatNoOtherPaysForIt) {
  constexpr MissionId Claimed = MissionId::DM_TapCountTierOne;
  Daily().useDebugId = true;
  Daily().debugId.assign(4, MissionId::DM_ClearWaveTierOne);
  Daily().debugId.push_back(Claimed);
  Daily().UpdateDailyList(true);
  Daily().ClaimDailyMission(0);
  ASSERT_EQ(Mission(0).id, Claimed);

  SO_DailyMissionStaticData broken = DailyMissionTable();
  std::erase_if(broken.data, [](const DailyMissionData& row) { return row.data.id == Claimed; });
  game.Enter(SceneId::Title);
  Daily().node.Destroy();
  Node& missions = app.world.SceneRoot().AddChild();
  missions.Add<MissionController>();
  missions.Add<DailyMissionController>(broken);
  app.Step();
  EXPECT_EQ(Daily().DailyMissionRuntimes().size(), 4u);
  Player().Save(Player().Data().dailyMission);

  game.RestartAfterPowerCut(SceneId::Deck);
  EXPECT_EQ(Mission(4).id, Claimed);
  EXPECT_TRUE(Mission(4).claimed);
}

TEST_F(Missions, ABrokenStoredMissionIsLoggedAndTheOthersStay) {
  const auto spoil = [](const char* key, const std::string& sound, const std::string& broken) {
    std::string text = SecuredPlayerPrefs::GetString(key);
    SecuredPlayerPrefs::SetString(key, text.replace(text.find(sound), sound.size(), broken));
  };
  Deal(MissionId::DM_TapCountTierOne);
  for (size_t i = 0; i < 5; ++i) Mission(i).index = 7;
  Achievement(MissionId::TotalKillNeutralsTierOne).index = 7;
  app.SetPaused(true);
  spoil("dailymission_0", "DM_TapCountTierOne", "DM_Juggle");
  spoil("dailymission_1", "DM_TapCountTierOne", "ReachStage50");
  spoil("dailymission_2", R"("7")", R"("-7")");
  spoil("achievement_0", R"("index":"0")", R"("index":"many")");
  Preferences::Get().Save();
  std::string log;
  SetLogListener([&log](LogLevel, const std::string& line) { log += line; });
  game.RestartAfterPowerCut(SceneId::Deck);
  SetLogListener({});

  for (size_t i = 0; i < 5; ++i) EXPECT_EQ(Mission(i).index, i < 3 ? 0 : 7) << i;
  EXPECT_EQ(Player().Data().achievementData.size(), AchievementTable().data.size());
  EXPECT_EQ(Achievement(MissionId::TotalKillNeutralsTierOne).index, 7);
  for (const char* named : {"dailymission_0", "ReachStage50", "DM_TapCountTierOne", "achievement_0"}) {
    EXPECT_NE(log.find(named), std::string::npos) << named;
  }
}

}  // namespace
