#include "meta/away/offline_reward.h"

#include "artifacts/artifact_controller.h"
#include "artifacts/artifact_effect.h"
#include "board/drops/brains.h"
#include "board/drops/brains_composer.h"
#include "core/dialogs/popup_queue.h"
#include "modes/waves/generic_wave_composer.h"
#include "records/ids/card_ids.h"
#include "robot/script.h"
#include "support/endless_run.h"
#include "support/test_video.h"

namespace {

using namespace std::chrono_literals;

TEST(OfflineSimulation, ClearsWhatTimeAndStrengthAllow) {
  const Number mighty = Number::Pow(10, 200);
  const Number boss = GenericWaveComposer::GetOneHealthAtIndex(25) * 4;
  const struct {
    const char* name;
    OfflineSimulation::Run run;
    int index, cleared;
  } cases[] = {
      {"the stage that uses up the time pays nothing", {.elapsedTime = 120, .totalDPS = mighty}, 45, 9},
      {"three hours at most", {.elapsedTime = 1e6, .totalDPS = mighty}, 899 * 5, 899},
      {"a begun stage is not counted", {.elapsedTime = 40, .index = 12, .totalDPS = mighty}, 25, 2},
      {"no damage: back to the stage's start", {.elapsedTime = 500, .index = 13}, 10, 0},
      {"a boss of 36 seconds", {.elapsedTime = 40, .index = 25, .totalDPS = boss / 36}, 25, 0},
      {"a boss of 34 seconds", {.elapsedTime = 40, .index = 25, .totalDPS = boss / 34}, 30, 1},
      {"a weakened boss", {.elapsedTime = 40, .index = 25, .totalDPS = boss / 36, .enemyHealthFactor = 0.9}, 30, 1},
  };
  for (const auto& c : cases) {
    SCOPED_TRACE(c.name);
    OfflineSimulation simulation(c.run);
    while (simulation.ClearNextStage()) {
    }
    EXPECT_EQ(simulation.Index(), c.index);
    EXPECT_EQ(simulation.StagesCleared(), c.cleared);
  }
  OfflineSimulation two({.elapsedTime = 99, .index = 20, .totalDPS = mighty, .brainsGain = 2, .bossBrainsGain = 7});
  ASSERT_TRUE(two.ClearNextStage() && two.ClearNextStage());
  EXPECT_EQ(two.Brains(), BrainsComposer::GetBrainsValue(20) * 40 + BrainsComposer::GetBrainsValue(25) * 7);
}

class TimeAway : public EndlessRun {
 protected:
  void Begin(int bestStage, int stage) {
    robot::BecomeTypicalPlayer(bestStage);
    robot::SaveTypicalRun(stage);
    game.Enter(SceneId::Endless);
    Mode().SetBrainsDropActive(false);
  }
  Number ComeBackAfter(std::chrono::seconds away) {
    game.Sleep(away);
    robot::WaitFor("Away/title", 20);
    Run(1);
    return Popup().CurrentReward();
  }
  static OfflineReward& Popup() { return *World::Get().SceneRoot().GetInChildren<OfflineReward>(); }
  static Number Brains() { return Mode().GetCurrentBrainsCount() + Mode().Parts().brains->InFlight(); }
};

TEST_F(TimeAway, PaysOnceWhateverThePlayerDoesWithTheOffer) {
  const struct {
    const char* name;
    std::function<void(TestVideo&)> act;
    double times;
  } cases[] = {
      {"collects twice", [](TestVideo&) { Press("Collect"), Popup().ReceiveRewards(); }, 1},
      {"Space", [](TestVideo&) { Press(Key::Space); }, 1},
      {"the back key", [](TestVideo&) { Press(Key::Escape); }, 1},
      {"watches the clip", [](TestVideo& video) { Press("Double"), video.WatchToTheEnd(), Run(0.2f); }, 2},
      {"leaves the clip", [](TestVideo& video) { Press("Double"), video.LeaveEarly(), Run(0.2f); }, 1},
      {"closes the game", [&](TestVideo&) { game.Restart(SceneId::Endless); }, 1},
  };
  for (const auto& c : cases) {
    SCOPED_TRACE(c.name);
    Begin(200, 32);
    TestVideo& video = TestVideo::Install();
    video.Load();
    const Number before = Brains(), offer = ComeBackAfter(10min);
    c.act(video);
    EXPECT_NEAR(((Brains() - before) / offer).ToDouble(), c.times, 0.001);
    EXPECT_FALSE(Sees("Away/title"));
  }
}

TEST_F(TimeAway, BeginsAtTwoMinutesAndIsNeverLost) {
  Begin(200, 32);
  const int index = Mode().Index();
  game.Sleep(119s);
  Run(1);
  EXPECT_FALSE(Sees("Away/title"));
  EXPECT_LT(Mode().Index(), index + 5);

  const Number first = ComeBackAfter(121s);
  EXPECT_GE(Mode().Index(), index + 5);
  Mode().SetHandLevel(Mode().CurrentShareLevel() + 60, true);
  EXPECT_GT(ComeBackAfter(121s), first) << "what was not collected stays on offer";

  const int reached = Mode().Index();
  game.Sleep(3h);
  game.Restart(SceneId::Endless);
  EXPECT_GT(Mode().Index(), reached + 50) << "closed while the absence was being reckoned";
}

TEST_F(TimeAway, TheNextWaveWaitsUntilThePlayerSeesTheBoard) {
  Begin(200, 32);
  ComeBackAfter(10min);
  const PlateController& enemies = Mode().GetEnemyPlateController();
  while (!PopupQueue::IsEmpty()) {  // His missions follow.
    Run(5);
    EXPECT_TRUE(enemies.GetOccupiedPlates().empty());
    Press(Key::Escape);
  }
  Run(1);
  EXPECT_FALSE(enemies.GetOccupiedPlates().empty());

  ComeBackAfter(10min);
  const int reached = Mode().Index();
  Run(100);
  EXPECT_GT(Mode().Index(), reached) << "nobody has come to close it";
}

TEST_F(TimeAway, WhoIsTappingEnemiesBuysNothingInTheMissionBook) {
  Player().AddToGem(1000);
  const struct {
    const char* name;
    std::function<void()> comeBack;
  } cases[] = {
      // An empty board has earned nothing, so no popup tells of it.
      {"it opens over the enemies", [&] { Press("dog"), game.Sleep(10min); }},
      {"a popup lay over them before it", [&] { Begin(200, 32), ComeBackAfter(10min), Press("Collect"); }},
  };
  for (const auto& c : cases) {
    SCOPED_TRACE(c.name);
    c.comeBack();
    robot::WaitFor("Streak");
    const Vec2 reroll = robot::FindControl("Reroll")->place;
    const int gems = Player().Data().gem;
    for (int tap = 0; tap < 15; ++tap) {
      Input::Get().ClickAt(reroll);
      Run(0.2f);
    }
    EXPECT_EQ(Player().Data().gem, gems);
    Run(1);
    Press("Reroll");
    EXPECT_LT(Player().Data().gem, gems) << "after a pause he means it";
    Press(Key::Escape);
  }
}

TEST_F(TimeAway, NamesTheStageWhenOnlyTheOneUnderWayWasFinished) {
  Begin(30, 25);
  // Whatever the balance: a level that manages this stage in time, and nothing after it.
  BoardData board{{}, {PlateData{.cardId = CardId::FrdChef}}};
  const Number stageHealth = GenericWaveComposer::GetOneHealthAtIndex(120) * 20;
  EndlessGameData saved;
  saved.index = 122;
  for (saved.level = 1; Popup().BoardDamagePerSecond(board, saved.level) * 5000 < stageHealth;) ++saved.level;
  saved.dateSecond = EndlessGameData::SecondNow() - 6000;
  Popup().UpdateCurrentReward(board, saved);
  robot::WaitFor("Away/title", 20);
  EXPECT_EQ(Mode().Index(), 125);
  EXPECT_TRUE(Sees("Finished stage 25"));
}

TEST_F(TimeAway, ArtifactsStrengthenTheBoard) {
  ArtifactController& artifacts = *ArtifactController::Instance();
  const struct {
    ArtifactId id;
    size_t cards;
    double share;
  } cases[] = {{ArtifactId::AddSkorDamage, 1, 1},
               {ArtifactId::AddSkorDamageAtFrontline, 1, 0.5},
               {ArtifactId::AddSkorDamageAtBackline, 1, 0.5},
               {ArtifactId::AddSkorDamageIfMoreThan, 4, 0},
               {ArtifactId::AddSkorDamageIfMoreThan, 5, 1}};
  for (const auto& c : cases) {
    const BoardData board{{}, std::vector(c.cards, PlateData{.cardId = CardId::FrdChef})};
    const Number plain = Popup().BoardDamagePerSecond(board, 30);
    artifacts.AddArtifact(c.id, 3);
    const double expected = 1.03 * (1 + c.share * artifacts.GetArtifact(c.id)->GetBonusValue(3) / 100);
    EXPECT_NEAR((Popup().BoardDamagePerSecond(board, 30) / plain).ToDouble(), expected, 1e-6) << ToName(c.id);
    artifacts.RemoveArtifact(c.id);
  }
}

TEST_F(TimeAway, ThePopupsOfAReturnComeOneAfterTheOther) {
  const std::string away = "Away/title", stage = "You Cleared Stage*", calendar = "Next reward in *",
                    gift = "Boss tickets", missions = "Streak";
  const struct {
    const char* name;
    std::function<void()> beginRun;
    std::vector<std::string> popups;
  } cases[] = {
      {"an empty board has cleared nothing", [] { Press("dog"); }, {calendar, gift, missions}},
      {"the run has come far", [this] { Begin(19, 20); }, {calendar, gift, away, stage, missions}},
  };
  for (const auto& c : cases) {
    SCOPED_TRACE(c.name);
    c.beginRun();
    DailyController::disable = false;
    Player().SetDateTimeAndValue(DateTimeAndValueEnum::daily_login, DateTime::Now(), 0);
    game.Restart(SceneId::Endless, 24h);
    std::vector<std::string> seen;
    for (int turn = 0; turn < 30; ++turn) {
      Run(1);
      std::vector<std::string> open;
      std::ranges::copy_if(c.popups, std::back_inserter(open), [](const std::string& popup) { return Sees(popup); });
      ASSERT_LE(open.size(), 1u);
      if (open.empty()) continue;
      if (seen.empty() || seen.back() != open[0]) seen.push_back(open[0]);
      Press(Key::Escape);
    }
    EXPECT_EQ(seen, c.popups);
  }
}

TEST_F(TimeAway, ANewDaysRewardComesBeforeItsGiftAlsoOverTheMissions) {
  Player().SetDateTimeAndValue(DateTimeAndValueEnum::daily_login, DateTime::Now(), 0);
  DailyController::disable = false;
  game.Enter(SceneId::Endless);
  Press("dog");
  game.Sleep(10min);
  robot::WaitFor("Streak");
  robot::Play(game, "clock 1d; wait 2");
  EXPECT_TRUE(Sees("Next reward in *"));
}

}  // namespace
