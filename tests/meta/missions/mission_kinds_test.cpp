#include "artifacts/artifact_controller.h"
#include "artifacts/screen/artifact_ui.h"
#include "board/card/card.h"
#include "board/plates/plate_controller.h"
#include "board/sides/hand_controller.h"
#include "core/shell/scene_transition_controller.h"
#include "data/player.h"
#include "engine/tables/table.h"
#include "meta/missions/mission_constants.h"
#include "meta/shops/shop_stock.h"
#include "modes/endless/endless_gameplay.h"
#include "records/ids/card_ids.h"
#include "support/mission_game.h"
#include "support/test_video.h"

namespace {

class MissionKinds : public MissionGame {
 protected:
  static GameplayPVE& Mode() { return *GameplayPVE::Instance(); }

  // Into a run, or on with it, through the cover.
  static void GoToRun() {
    SceneTransitionController::Instance()->GoToScene(SceneId::Endless);
    Run(3);
    static_cast<EndlessGameplay&>(Mode()).StartGame();
    Run(3);
  }
  static int KillWave(bool byForce) {
    const std::vector<Plate*> plates = Mode().GetEnemyPlateController().GetOccupiedPlates();
    for (Plate* plate : plates) plate->Target()->KillThis(byForce);
    return static_cast<int>(plates.size());
  }
};

TEST_F(MissionKinds, EachDailyKindCountsWhatThePlayerDoes) {
  const struct {
    MissionId id;
    std::string_view scene;
    std::function<void()> play;
  } cases[] = {
      {MissionId::DM_WatchAdsTierFour, SceneId::Deck,
       [] {
         TestVideo& video = TestVideo::Install();
         for (const auto end : {&TestVideo::LeaveEarly, &TestVideo::WatchToTheEnd}) {
           video.Load();
           AdMobManager::Instance()->ShowRewardedAd({}, {}, {});
           (video.*end)();
           Run(0.2f);
         }
       }},
      {MissionId::DM_PurchaseCardPackTierThree, SceneId::Deck,
       [] {
         const int price = ShopStock::Instance().offers[0].price;
         Player().AddToGem(2 * price);
         Press("Shop");
         Press(std::to_string(price));
       }},
      {MissionId::DM_UpgradeArtifactsTierThree, SceneId::Deck,
       [] {
         ArtifactController::Instance()->AddArtifact(ArtifactId::AddTapDamage, 1);
         Player().AddToIdea(100);
         Press("Artifacts");
         Press("Lv 1");
         Press("Upgrade");
       }},
      {MissionId::DM_CompleteBossChallengeTierFour, SceneId::BossChallenge,
       [] {
         Press("Fight!");
         Mode().SetBossTime(1);
         robot::WaitFor("Time's up!");
       }},
      {MissionId::DM_PlayCardsTierOne, SceneId::Endless,
       [] {
         GoToRun();
         robot::Drag("hand card", "plate 3");
       }},
      {MissionId::DM_TapCountTierOne, SceneId::Endless,
       [] {
         GoToRun();
         Press("860,330");
       }},
      {MissionId::DM_ClearWaveTierOne, SceneId::Endless,
       [] {
         GoToRun();
         KillWave(false);
         Run(3);
       }},
  };
  for (const auto& c : cases) {
    SCOPED_TRACE(ToName(c.id));
    Deal(c.id);
    game.Enter(c.scene);
    c.play();
    EXPECT_EQ(Mission(0).index, 1);
  }
  EXPECT_EQ(Achievement(MissionId::WatchRewardedAdsTierTen).index, 1);
}

TEST_F(MissionKinds, KillsCountOnceInEachSceneUpToTheTargetAndAreSavedByTheMinute) {
  Deal(MissionId::DM_KillNeutralsTierOne);
  Mission(1).Generate({100});
  Mission(1).index = 99;
  GoToRun();
  int kills = KillWave(false);
  GoToRun();
  kills += KillWave(false);
  Run(4);
  ASSERT_GT(KillWave(true), 0);
  ASSERT_GE(kills, 2);
  EXPECT_EQ(Mission(0).index, kills);
  EXPECT_EQ(Mission(1).GetDetailInfo(), "100/100");
  EXPECT_EQ(Achievement(MissionId::TotalKillNeutralsTierTen).index, kills) << "counts before it is offered";
  EXPECT_EQ(Player().Data().careerStatsData.totalEnemyKilled, kills);
  EXPECT_NE(Preferences::Get().GetText("achievement_0").find(R"("index":"0")"), std::string::npos)
      << "a kill stores nothing";

  Run(61);
  game.RestartAfterPowerCut(SceneId::Deck);
  EXPECT_EQ(Mission(0).index, kills);
  EXPECT_EQ(Achievement(MissionId::TotalKillNeutralsTierOne).index, kills);
}

TEST_F(MissionKinds, MirrorsFollowTheirTotalUpAndDown) {
  using enum MissionId;
  const struct {
    MissionId id;
    std::function<void()> change;
    const char* progress;
  } cases[] = {
      {CollectCardsTierOne, [] { Player().AddCard(CardId::NeuPizzaBoy, 30); }, "20/20"},
      {CollectCardsTierOne, [] { Player().AddCard(CardId::NeuPizzaBoy, -28); }, "13/20"},
      {CollectUniqueCardsTierTwo, [] { Player().AddCard(CardId::FrdNerd, 4); }, "10/12"},
      {AcquireBossCardPele, [] { Player().AddCard(CardId::MsiaKerisGor, 3); }, "0/1"},
      {AcquireBossCardKerisGor, [] {}, "1/1"},
      {TotalArtifactLevelTierOne, [] { ArtifactController::Instance()->AddArtifact(ArtifactId::AddSkorHP, 7); },
       "7/10"},
      {ReachStage50, [] { Player().SetMaxEndlessIndex(249); }, "49/50"},
      {ReachStage50, [] { Player().SetMaxEndlessIndex(250); }, "50/50"},
  };
  const std::pair<MissionId, double> targets[] = {
      {CollectCardsTierOne, 20}, {CollectUniqueCardsTierTwo, 12}, {TotalArtifactLevelTierOne, 10}, {ReachStage50, 250}};
  for (const auto& [id, target] : targets) Achievement(id).Generate({target});
  for (const auto& c : cases) {
    c.change();
    EXPECT_EQ(Achievement(c.id).GetDetailInfo(), c.progress) << ToName(c.id);
  }
  EXPECT_EQ(Achievement(AcquireBossCardPele).GetDescription("Win {0}"), "Win Ranger Ruby");
  EXPECT_THROW(MissionConstants::EnumToClass(MissionId{10004}), std::logic_error);
}

TEST(MissionTables, AreWholeAndBadRowsAreNamedAndLeftOut) {
  TableComplaints complaints;
  ReadAchievements(ReadTable("meta/achievements.json"));
  ReadDailyMissions(ReadAsOneRow("meta/daily_missions.json")[0]);
  EXPECT_EQ(complaints.lines, std::vector<std::string>{});

  const auto row = [](const std::string& fields) {
    return "{" + fields + R"(, "description": "collect_cards", "reward": {"type": "Gem", "count": 1}})";
  };
  const std::string rows =
      row(R"("id": "CollectCardsTierOne", "target": 0)") + "," +
      row(R"("id": "CollectCardsTierTwo", "target": 5, "requiredClaimed": ["CollectCardsTierOne"])") + "," +
      row(R"("id": "CollectCardsTierTwo", "target": 6)");
  EXPECT_EQ(ReadAchievements(ParseTable("[" + rows + "]", "bad.json")).data.size(), 1u);
  EXPECT_EQ(complaints.lines.size(), 3u);
}

}  // namespace
