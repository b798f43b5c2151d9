#include <climits>
#include <functional>
#include <set>
#include <tuple>

#include "balance_report/scripted_player.h"
#include "board/card/card.h"
#include "board/drops/brains.h"
#include "board/sides/enemy_controller.h"
#include "board/sides/player_deck.h"
#include "cards/catalogue/card_factory.h"
#include "cards/catalogue/card_texts.h"
#include "core/texts/wx_localization.h"
#include "data/storage/secured_player_prefs.h"
#include "engine/tables/table.h"
#include "modes/endless/repeat_previous_wave_ui.h"
#include "modes/hud/auto_ui.h"
#include "modes/hud/boss_timer_ui.h"
#include "modes/hud/progression_ui.h"
#include "modes/waves/boss_waves.h"
#include "modes/waves/custom_wave.h"
#include "modes/waves/enemy_tree.h"
#include "modes/waves/generic_wave_composer.h"
#include "records/ids/card_ids.h"
#include "support/endless_run.h"

namespace {

class Endless : public EndlessRun {
 protected:
  static EnemyController& Enemy() { return *Mode().Parts().enemy; }
  static Number Price() { return Mode().TargetValue(); }

  void AwaitWholeWave() {
    while (!Enemy().WaveReady()) app.Step();
  }
  void AwaitNextWave() {
    bool hasCome = false;
    Enemy().NewWaveStarts.AddOnce([&](WaveData&) { hasCome = true; });
    while (!hasCome) app.Step();
  }
  void FellWave() {
    AwaitWholeWave();
    for (const Plate* plate : Enemy().PlateController().GetOccupiedPlates()) {
      if (plate->Target()) plate->Target()->KillThis(false);
    }
    AwaitNextWave();
  }
  static bool IsBossWave() { return Enemy().CurrentWave()->bossBadgeId != BossBadgeId::Undefined; }
};

// --- The difficulty curve

TEST(GenericWaveComposer, TheCurveOfDifficulty) {
  const struct {
    int index;
    double factor;
    int level;
    double bossAttack;
    double bossHealth;
  } cases[] = {
      {-1, 0.499, 1, 1.6, 1.005},   {0, 0.5, 1, 1.6, 1.005},       {24, 0.524, 2, 1.6, 1.01},
      {25, 0.55, 2, 1.6, 1.02},     {499, 1.474, 34, 1.6, 1.36},   {500, 12.5, 34, 2.7, 1.37},
      {512, 12.512, 34, 2.7, 1.37}, {513, 12.513, 35, 2.7, 1.375}, {2512, 830.512, 188, 12.1, 2.94},
  };
  for (const auto& c : cases) {
    SCOPED_TRACE(c.index);
    EXPECT_NEAR(GenericWaveComposer::GetStatsFactor(c.index), c.factor, 1e-9);
    EXPECT_EQ(GenericWaveComposer::GetLevelIndex(c.index), c.level);
    EXPECT_NEAR(GenericWaveComposer::GetBossAttackMultiplier(c.index), c.bossAttack, 1e-9);
    EXPECT_NEAR(GenericWaveComposer::GetBossHealthMultiplier(c.index), c.bossHealth, 1e-6);
  }
}

TEST(PrestigeRewardComposer, IdeasByCompletedStages) {
  const std::pair<int, int> cases[] = {{-5, 0},    {29, 0},     {30, 1},      {49, 24},     {50, 40},      {60, 59},
                                       {100, 129}, {999, 1673}, {1000, 1689}, {2000, 3847}, {10000, 36739}};
  for (const auto& [stages, ideas] : cases) {
    EXPECT_EQ(PrestigeRewardComposer::GetRewardCountByStageCompleted(stages), ideas) << stages;
  }
}

// --- Waves

TEST_F(Endless, EveryBossBringsItsEscortsOntoPlatesOfTheirOwn) {
  std::set<BossBadgeId> badges;
  for (const int world : {0, 3, 4, 6}) {
    for (const CardId boss : EnemyTree::Boss(world)) {
      for (int attempt = 0; attempt < 20; ++attempt) {
        SCOPED_TRACE(ToName(boss));
        const BossWave wave = ComposeBossWave(boss, Enemy().PlateController(), world, 24);
        std::set<int> plates;
        bool hasBoss = false;
        for (const EnemyInWaveData& enemy : wave.enemies) {
          plates.insert(enemy.plateId);
          hasBoss |= enemy.id == boss;
        }
        EXPECT_EQ(plates.size(), wave.enemies.size());
        EXPECT_TRUE(hasBoss);
        badges.insert(wave.badge);
      }
    }
  }
  EXPECT_EQ(badges.size(), 14u);
}

TEST_F(Endless, TheFrontOfAWaveComesFirst) {
  for (int attempt = 0; attempt < 50; ++attempt) {
    const auto wave = Mode().waveComposer.FetchNormalWaveData(0, 0);
    EXPECT_GE(wave->enemiesLeft, 3);
    EXPECT_LE(wave->enemiesLeft, 5);
    int lastColumn = 2;
    for (const EnemyInWaveData& enemy : wave->enemies) {
      const int column = Enemy().PlateController().GetPlate(enemy.plateId).ColumnId();
      EXPECT_LE(column, lastColumn);
      lastColumn = column;
    }
  }
}

TEST_F(Endless, AScriptedWaveIsAsStrongAsItsAuthorSays) {
  const CustomWave script{
      .bossHealthMultiplier = 3,
      .cardPlacements = {{.id = CardId::MsiaBoss, .statsFactor = 2, .rowId = 1, .colId = 2},
                         {.id = CardId::NeuPizzaBoy, .statsFactor = 0.001, .rowId = 2, .colId = 0}}};
  const auto wave = Mode().waveComposer.GenerateWaveData(3, script);
  const EnemyInWaveData& boss = wave->enemies.at(0);
  const EnemyInWaveData& escort = wave->enemies.at(1);
  EXPECT_EQ(boss.plateId, 3);
  EXPECT_EQ(escort.plateId, 4);
  EXPECT_EQ(boss.stats->health.Value(), GenericWaveComposer::MakeStats(CardId::MsiaBoss, 1)->health.Value() * 6);
  EXPECT_EQ(escort.stats->Attack().Value(), Number(1));  // However weak.
}

TEST_F(Endless, WavesFollowEachOtherAndEveryFifthStageEndsWithABoss) {
  Mode().StartGame();
  EXPECT_EQ(Mode().Index(), 0);
  EXPECT_EQ(Mode().StageId(), 1);
  for (int index = 0; index < 26; ++index) {
    SCOPED_TRACE(index);
    EXPECT_EQ(Mode().Index(), index);
    EXPECT_EQ(Mode().StageId(), index / 5 + 1);
    EXPECT_EQ(Mode().Progression().WaveNumber(), index % 5 + 1);
    EXPECT_EQ(IsBossWave(), index == 24);
    EXPECT_EQ(Mode().bossTimerUI->refTimerVisual->IsShown(), index == 24);
    FellWave();
  }
  EXPECT_EQ(Mode().Escape(), BossEscape::Hidden);
}

TEST_F(Endless, TheBannerOfABossLeavesWithHim) {
  Mode().StartGameAtIndex(24);
  const auto boss = [&]() -> Card* {
    for (const Plate* plate : Enemy().PlateController().GetOccupiedPlates()) {
      if (Sees(CardTexts::GetTranslatedName(plate->CardId()) + " wants the pie!")) return plate->Target();
    }
    return nullptr;
  };
  for (Run(0.1f); !boss(); Run(0.1f)) ASSERT_TRUE(Sees("*wants the pie!"));
  boss()->KillThis(false);
  Run(0.2f);
  EXPECT_FALSE(Sees("*wants the pie!"));
}

TEST_F(Endless, ATimeOutLeavesTheBossUntilThePlayerGoesBack) {
  Mode().StartGameAtIndex(23);
  FellWave();
  EXPECT_TRUE(IsBossWave());
  const WaveData* boss = Enemy().CurrentWave();
  const Number health = boss->TotalMaxHealth();

  Mode().SetBossTime(0.01f);
  Run(0.03f);
  ASSERT_FALSE(Enemy().WaveReady()) << "the time is over while the wave is still arriving";
  EXPECT_EQ(Mode().Escape(), BossEscape::LeaveBoss);
  AwaitNextWave();
  EXPECT_EQ(Mode().Escape(), BossEscape::GoToBoss);
  EXPECT_FALSE(Mode().bossTimerUI->refTimerVisual->IsShown());
  EXPECT_TRUE(Sees("Time's up! Enemy health left: 100%*"));
  for (int i = 0; i < 3; ++i) {
    EXPECT_EQ(Mode().Index(), 23);
    EXPECT_FALSE(IsBossWave());
    FellWave();
  }

  Mode().SetBossTime(35);
  AwaitWholeWave();
  Mode().StopRepeatPreviousWave();
  AwaitNextWave();
  EXPECT_EQ(Mode().Index(), 24);
  EXPECT_FALSE(Sees("Time's up!*"));
  EXPECT_EQ(Enemy().CurrentWave(), boss);
  EXPECT_EQ(boss->TotalCurrentHealth(), health);
  FellWave();
  EXPECT_EQ(Mode().Index(), 25);
}

TEST_F(Endless, LevelsAreAdvisedAgainstABossOnlyWhileTheyComeFast) {
  Mode().StartGameAtIndex(124);
  const struct {
    const char* name;
    int level;
    float brains;  // In prices of the next level.
    int percentLeft;
    bool areAdvised;
  } cases[] = {{"early in a run they are cheap", 5, 0, 80, true},
               {"late in a run the next is out of reach", 60, 0, 5, false},
               {"one is in reach, and does it", 60, 1, 15, true},
               {"one is in reach, and too little", 60, 1, 40, false}};
  for (const auto& c : cases) {
    SCOPED_TRACE(c.name);
    Mode().SetHandLevel(c.level, true);
    Mode().SetBrainsShare(c.brains);
    EXPECT_EQ(Mode().LevelsWillSoonBeat(c.percentLeft, c.level), c.areAdvised);
  }
}

TEST_F(Endless, AfterALostBossTheAdviceFollowsWhatHelpsNow) {
  const auto isTold = [this](const std::string& advice) {
    Run(1.1f);
    return Sees("*" + advice + "*");
  };
  const std::string fillHand = WxLocalization::GetValue("Battle/fill_hand_first");
  const std::string waitForPlates = WxLocalization::GetValue("Battle/wait_for_plates");
  Mode().StartGameAtIndex(504);
  Mode().SetActionReady(false);
  AwaitWholeWave();
  Mode().SetHandLevel(60, true);
  ASSERT_TRUE(Mode().DoRepeatPreviousWave());
  Mode().repeatWaveUI->ShowTimeRanOut(50);
  EXPECT_TRUE(isTold("Prestige"));
  Mode().SetBrainsShare(100);
  EXPECT_TRUE(isTold("Level up"));
  Mode().SetBrainsShare(0);
  EXPECT_TRUE(isTold("Prestige"));
  Mode().SetHandLevel(70, true);
  EXPECT_TRUE(isTold("Level up")) << "he has bought ten";

  const auto place = [](int column) { Hand().CreateCardToBoard({CardId::NeuPizzaBoy, 1, column}, 1, 1, 0); };
  EXPECT_TRUE(isTold(fillHand));
  place(0);
  EXPECT_TRUE(isTold(fillHand)) << "a single card will not last";
  place(1);
  place(2);
  EXPECT_FALSE(isTold(fillHand));
  Hand().ResetSpawner();
  EXPECT_TRUE(isTold(fillHand));
  Hand().ForceDraw(Hand().MaxCardsInHand());
  Run(3);
  EXPECT_FALSE(isTold(fillHand)) << "it is full";

  Hand().ResetSpawner();
  Mode().Parts().drawLimit->SetCurrentCount(0);
  Mode().autoUI->SetAll(true);
  Run(1);
  EXPECT_TRUE(isTold(waitForPlates));
  EXPECT_FALSE(isTold(fillHand));
  Hand().ForceDraw(Hand().MaxCardsInHand());
  Run(5);
  EXPECT_FALSE(isTold(waitForPlates)) << "they are being served";
}

TEST_F(Endless, ABossThatIsLeftAgainAtOnceComesOnceAndUnhurt) {
  Mode().StartGameAtIndex(24);
  AwaitWholeWave();
  EXPECT_TRUE(Mode().DoRepeatPreviousWave());
  Mode().StopRepeatPreviousWave();
  EXPECT_FALSE(Mode().DoRepeatPreviousWave()) << "the boss is not back yet";
  AwaitNextWave();
  EXPECT_EQ(Mode().Index(), 24);
  EXPECT_TRUE(IsBossWave());
  EXPECT_EQ(Enemy().CurrentWave()->TotalCurrentHealth(), Enemy().CurrentWave()->TotalMaxHealth());
  FellWave();
  EXPECT_EQ(Mode().Index(), 25);
  EXPECT_FALSE(IsBossWave());
}

TEST_F(Endless, RunningAwayFromABossAndBackClearsNoWave) {
  int clears = 0;
  Mode().WaveCleared.Add([&] { ++clears; });
  Mode().StartGameAtIndex(24);
  for (int turn = 0; turn < 2; ++turn) {
    AwaitWholeWave();
    ASSERT_TRUE(Mode().DoRepeatPreviousWave());
    AwaitNextWave();
    AwaitWholeWave();
    Mode().StopRepeatPreviousWave();
    AwaitNextWave();
  }
  EXPECT_EQ(clears, 0);
  FellWave();
  EXPECT_EQ(clears, 1);
}

TEST_F(Endless, ABossWaveThatEndsWithoutAKillPaysNothingAndItsClockStops) {
  Mode().StartGameAtIndex(24);
  AwaitWholeWave();
  int clears = 0;
  Mode().BossWaveCleared.Add([&](BossBadgeId) { ++clears; });
  ASSERT_TRUE(Enemy().RemoveCurrentWave());  // As when a skill sacrifices the last of them.
  AwaitNextWave();
  EXPECT_EQ(Mode().Index(), 25);
  EXPECT_EQ(clears, 0);
  EXPECT_EQ(Mode().Escape(), BossEscape::Hidden);
  EXPECT_FALSE(Mode().bossTimerUI->refTimerVisual->IsShown());
}

TEST_F(Endless, TheRunComesThroughTheUnlockedWorldsAndStartsOver) {
  const struct {
    int bestIndex;
    int stage;
    int world;
  } cases[] = {{0, 1, 0},     {0, 11, 0},    {1000, 10, 0}, {1000, 11, 3},
               {1000, 21, 0}, {2500, 31, 4}, {2500, 40, 4}, {2500, 41, 0}};
  for (const auto& c : cases) {
    Player().SetMaxEndlessIndex(c.bestIndex);
    EXPECT_EQ(Mode().GetWorldProgressData(c.stage).worldId, c.world) << c.bestIndex << ", stage " << c.stage;
  }
}

TEST_F(Endless, AWorldThatComesAgainIsAtItsNextPlace) {
  const SO_WorldProgress& worlds = SO_WorldProgress::Instance();
  const WorldProgressData &first = worlds.GetWorldData(0), &second = worlds.GetWorldData(0, 1);
  ASSERT_NE(first.normal, second.normal);
  Mode().StartGameAtIndex(49);
  AwaitWholeWave();
  EXPECT_EQ(Mode().Look(), first.boss);
  FellWave();
  EXPECT_EQ(Mode().Look(), second.normal);

  Mode().MoveToIndex(74);
  AwaitNextWave();
  AwaitWholeWave();
  EXPECT_EQ(Mode().Look(), first.boss);
  Mode().RepeatPreviousWaveClicked();
  EXPECT_EQ(Mode().Look(), second.normal) << "the boss has been left";

  int visit = 1;
  while (visit < 20 && Mode().Look() != first.normal) Mode().MoveToIndex(50 * ++visit);
  EXPECT_LT(visit, 20) << "the first place never comes again";
}

// --- Brains

TEST_F(Endless, ShareLevelsCostWhatEachOfThemCosts) {
  const Number first = Price();
  Mode().SetBrainsCount(first - Number(0.01));
  Mode().AddLevelBoost(LevelBoostType::Health, 1);
  EXPECT_EQ(Mode().CurrentShareLevel(), 1);

  Mode().SetBrainsCount(first);
  Mode().AddLevelBoost(LevelBoostType::Health, 10);
  EXPECT_EQ(Mode().CurrentShareLevel(), 2);
  EXPECT_TRUE(Mode().GetCurrentBrainsCount().IsZero());
  EXPECT_EQ(Mode().levelBoost.GetTypeLevel(LevelBoostType::Health), 1);

  Mode().SetBrainsCount(Number(100));
  const LevelProjection all = Mode().LevelBoostAvailableCount();
  for (int i = 0; i < all.jumpIndex; ++i) Mode().AddLevelBoost(LevelBoostType::SkorDamage, 1);
  EXPECT_EQ(Mode().CurrentShareLevel(), 2 + all.jumpIndex);
  EXPECT_NEAR(Mode().GetCurrentBrainsCount().ToDouble(), all.brainsLeft.ToDouble(), 1e-9);
  EXPECT_FALSE(Mode().LevelBoostAvailable());
}

TEST_F(Endless, KillsPayByTheirGains) {
  Mode().StartGame();
  const auto earned = [&] {
    Mode().SetBrainsCount(Number(0));
    AwaitWholeWave();
    Enemy().PlateController().GetOccupiedPlates().at(0)->Target()->KillThis(false);
    Run(1.2f);
    return Mode().GetCurrentBrainsCount().ToDouble();
  };
  EXPECT_NEAR(earned(), 1.4, 1e-6);
  SimpleBonus artifact(50, BonusType::Artifact);
  Mode().SkorBrainsGainBonus.AddBonus(artifact);
  Mode().SkorBrainsGainBuff.AddBuff(100);
  EXPECT_NEAR(earned(), 1.4 * 1.5 * 2, 1e-6);
  Mode().ExtraBrainsChance.AddBuff(100);
  EXPECT_NEAR(earned(), 1.4 * 1.5 * 2 * 10, 1e-6);
  Mode().SetBrainsDropActive(false);
  EXPECT_EQ(earned(), 0);
}

TEST_F(Endless, EveryOtherBossBeyondHalfOfTheBestStageDropsTickets) {
  const struct {
    const char* name;
    int index, bestStage, tickets;
  } cases[] = {{"too early", 154, 0, 0},
               {"beyond half", 155, 60, 1},
               {"just half", 155, 62, 0},
               {"the last single one", 4999, 0, 1},
               {"two from stage 1000 on", 5000, 0, 2},
               {"one more every 500", 7500, 0, 3}};
  for (const auto& c : cases) {
    SCOPED_TRACE(c.name);
    Mode().SetIndex(c.index);
    CareerStatsData career = Player().Data().careerStatsData;
    career.highestEndlessStage = c.bestStage;
    Player().SetCareerStatsData(career);
    int tickets = 0;
    for (int boss = 0; boss < 1000; ++boss) tickets += Mode().IsTicketAvailable() ? Mode().TicketDropCount() : 0;
    EXPECT_NEAR(tickets, 500 * c.tickets, 70 * c.tickets);
  }
}

TEST_F(Endless, ALuckyBossPaysWhatOneMoreStageIsWorth) {
  Player().SetMaxEndlessIndex(300);  // No milestone pays meanwhile.
  Mode().BossIdeaDropChance.AddBuff(100);
  Mode().CurrentReward().SetExtraPrestigesReward(100);
  Mode().StartGameAtIndex(249);
  const int before = Player().Data().idea;
  FellWave();
  EXPECT_EQ(Player().Data().idea, before + 2) << "41 for 51 stages, 40 for 50, and as much again";
}

TEST_F(Endless, TheBossTimerRunsAtTheSpeedOfTheGame) {
  Mode().StartGameAtIndex(24);
  Mode().SetGameplaySpeed(2);
  Run(1);
  EXPECT_NEAR(Mode().BossTimer(), 2, 0.1);
  Mode().SetBossTimerActive(false);
  Run(1);
  EXPECT_NEAR(Mode().BossTimer(), 2, 0.1);
}

TEST_F(Endless, UpgradesCountOnceForEachCardThatStandsReady) {
  const CardUpgradeData step = CardFactory::Instance().GetBaseStats(CardId::NeuPizzaBoy)->upgrade.data.at(0);
  ASSERT_EQ(step.type, CardUpgradeType::Health);
  const auto healthFactor = [] {
    const Plate& plate = Hand().PlateController().GetPlate(3);
    const NumberValueMag& health = plate.Target()->Stats().health;
    return (health.MaxValue() / health.Value()).ToDouble() / (1 + Player().BonusHealthByCount() / 100);
  };
  const auto place = [&] {
    Hand().CreateCardToBoard({CardId::NeuPizzaBoy, 1, 2, 1}, 1, 1, 0);
    Run(2);
  };
  place();
  EXPECT_NEAR(healthFactor(), 1, 1e-6);
  Player().SetCardUpgradeLevel(CardId::NeuPizzaBoy, 2);
  Player().AddCard(CardId::NeuPizzaBoy, 1);
  Player().AddCard(CardId::NeuPizzaBoy, 1);
  EXPECT_NEAR(healthFactor(), 1 + step.value / 100, 1e-6);
  place();  // In its stead.
  EXPECT_NEAR(healthFactor(), 1 + step.value / 100, 1e-6);
}

// --- Saving

TEST_F(Endless, WhenARunIsSaved) {
  const struct {
    const char* name;
    bool isSaved;
    std::function<void()> leave = [] {};
    bool isStarted = true;
  } cases[] = {
      {.name = "a run", .isSaved = true},
      {.name = "nobody has sent for the first wave", .isSaved = false, .isStarted = false},
      {.name = "the first lessons", .isSaved = false, .leave = [] { Mode().SetOfflineSavingActive(false); }},
      {.name = "a prestige is being paid", .isSaved = false, .leave = [] { std::ignore = Mode().BeginPrestige(); }},
      {.name = "the board is cleared away", .isSaved = false, .leave = [] { Mode().StopGameplayPVE(); }},
  };
  for (const auto& c : cases) {
    SCOPED_TRACE(c.name);
    ClearEndlessData();
    Enter();
    if (c.isStarted) Mode().StartGame();
    c.leave();
    app.SetPaused(true);
    EXPECT_EQ(PlayerDataController::EndlessProgressExist(), c.isSaved);
    app.SetPaused(false);
  }
}

TEST_F(Endless, ARunThatHasBeenLeftStandsStill) {
  Mode().StartGame();
  AwaitWholeWave();
  for (const Plate* plate : Enemy().PlateController().GetOccupiedPlates()) plate->Target()->KillThis(false);
  Mode().StopGameplayPVE();
  Run(5);
  EXPECT_EQ(Mode().Index(), 0);
  EXPECT_TRUE(Enemy().PlateController().IsEmpty());
}

TEST_F(Endless, APrestigeIsPaidOnce) {
  Mode().StartGame();
  Mode().SaveCurrentProgress();
  EXPECT_TRUE(Mode().BeginPrestige());
  EXPECT_FALSE(Mode().BeginPrestige());
  EXPECT_FALSE(PlayerDataController::EndlessProgressExist());
}

TEST_F(Endless, ARunGoesOnInTheMiddleOfAWave) {
  Run(2);
  Mode().StartGameAtIndex(12);
  const int dealt = Hand().CardsInHandCount();
  while (Hand().CardsInHandCount() == dealt) {
    Hand().DeployCardRandomly(CardType::Undefined, DeployType::DeployOnly);
    app.Step();
  }
  Run(2);
  Mode().SetHandLevel(7, true);
  Mode().levelBoost.SetLevel(LevelBoostType::SkorDamage, 4);
  Hand().PlateController().GetOccupiedPlates().at(0)->Target()->SetHealthPercent(0.25f);
  Mode().SetBrainsCount(Price() * 0.5);
  Mode().Parts().drawLimit->SetCurrentCount(2);
  // Felled a moment before: its brains are still in the air.
  Enemy().PlateController().GetOccupiedPlates().at(0)->Target()->KillThis(false);
  const Number brains = Mode().GetCurrentBrainsCount() + Mode().Parts().brains->InFlight();
  EXPECT_GT(brains, Mode().GetCurrentBrainsCount());
  const std::vector<CardId> hand = Hand().CardsToSave();
  const CardId onBoard = Hand().PlateController().GetOccupiedPlates().at(0)->CardId();

  // The hand is dealt again card by card: closing the program meanwhile loses none.
  for (int i = 0; i < 2; ++i) {
    app.SetPaused(true);
    app.SetPaused(false);
    Enter();
  }
  EXPECT_TRUE(Mode().IsStarted());
  EXPECT_EQ(Mode().Index(), 12);
  EXPECT_EQ(Mode().StageId(), 3);
  EXPECT_EQ(Mode().CurrentShareLevel(), 7);
  EXPECT_EQ(Mode().levelBoost.GetTypeLevel(LevelBoostType::SkorDamage), 4);
  EXPECT_EQ(Mode().Parts().drawLimit->CurrentCount(), 2);
  EXPECT_NEAR((Mode().GetCurrentBrainsCount() / brains).ToDouble(), 1, 1e-5);
  EXPECT_EQ(Hand().CardsToSave(), hand);
  const Plate& plate = *Hand().PlateController().GetOccupiedPlates().at(0);
  EXPECT_EQ(plate.CardId(), onBoard);
  EXPECT_NEAR(plate.Target()->HealthPercent(), 0.25, 1e-5);
}

TEST_F(Endless, SummonedCardsComeBackAsWhatTheyWere) {
  Mode().StartGame();
  Hand().CreateCardToBoard({CardId::SeabieDavyBonesGhost, 1, 0}, 1, 1, 0);
  Hand().CreateCardToBoard({CardId::SeabieDavyBones, 1, 1}, 1, 1, 0);
  Hand().CreateCardToBoard({CardId::HawaiiPeleTransformed, 2, 0}, 1, 1, 3);
  Hand().CreateCardToBoard({CardId::EggyScarabMelee, 2, 1}, 1, 2, 0);
  const auto on = [](int row, int column) { return Hand().PlateController().GetPlate(column, row)->Target(); };
  const Number attack = on(2, 1)->Stats().Attack().Value();
  app.SetPaused(true);
  app.SetPaused(false);
  Enter();
  while (!on(1, 0)->IsReady() || !on(1, 1)->IsReady()) app.Step();
  EXPECT_EQ(on(2, 1)->Stats().Attack().Value(), attack);
  EXPECT_EQ(on(2, 0)->MyPassiveLevel(), 3);
  EXPECT_TRUE(on(1, 0)->IsImmortal()) << "a ghost's second life";
  on(1, 1)->KillThis(false);
  EXPECT_FALSE(on(1, 0)) << "it goes with its captain";
}

TEST_F(Endless, AnUnreadableRunStartsAnew) {
  const std::pair<const char*, std::function<void()>> cases[] = {
      {"edited by hand", [] { Preferences::Get().SetText("endless_game", "edited*by hand"); }},
      {"a wave that cannot be", [] { SaveEndlessData({}, {.index = INT_MAX, .levelBoost = {}, .features = {}}); }},
      {"a boost that cannot be", [] { SaveEndlessData({}, {.levelBoost = {.boostTap = INT_MAX}, .features = {}}); }},
      {"nested without end",
       [] {
         const std::string deep = std::string(200'000, '[') + std::string(200'000, ']');
         SecuredPlayerPrefs::SetString("endless_game", R"({"pokerCards":)" + deep + R"(,"index":0,"level":1})");
       }},
      {"a level that cannot be", [] { SaveEndlessData({}, {.level = INT_MIN, .levelBoost = {}, .features = {}}); }}};
  for (const auto& [name, breakIt] : cases) {
    SCOPED_TRACE(name);
    SaveEndlessData({}, {});
    breakIt();
    Enter();
    EXPECT_FALSE(Mode().IsStarted());
    EXPECT_EQ(Mode().CurrentShareLevel(), 1);
    EXPECT_FALSE(PlayerDataController::EndlessProgressExist());
  }
}

TEST_F(Endless, ABeatenBossDoesNotComeBackWithTheSavedRun) {
  Mode().StartGameAtIndex(24);
  AwaitWholeWave();
  Mode().SaveCurrentProgress();
  EXPECT_EQ(LoadEndlessData()->game.index, 24) << "it still stands";
  for (const Plate* plate : Enemy().PlateController().GetOccupiedPlates()) {
    if (plate->Target()) plate->Target()->KillThis(false);
  }
  Mode().SaveCurrentProgress();
  EXPECT_EQ(LoadEndlessData()->game.index, 25);
}

TEST_F(Endless, NoLevelIsFree) {
  SaveEndlessData({}, {.level = 5000, .expPercent = 1e30f, .levelBoost = {}, .features = {}});
  Enter();
  EXPECT_GT(Price(), Number(1e200));
  EXPECT_GT(Mode().LevelBoostAvailableCount().jumpIndex, 0) << "and the counting ends";
}

TEST_F(Endless, TheComputersSleepIsTimeAwayOnce) {
  Mode().StartGame();
  std::vector<double> away;
  Mode().CameBack.Add(
      [&](const SavedEndlessRun& run) { away.push_back(EndlessGameData::SecondNow() - run.game.dateSecond); });
  Run(5);
  game.Sleep(std::chrono::hours(2));
  game.Sleep(std::chrono::minutes(1));
  ASSERT_EQ(away.size(), 2u);
  EXPECT_NEAR(away[0], 7200, 1);
  EXPECT_NEAR(away[1], 60, 1);
}

TEST(ScriptedPlayer, TheSameSeedGivesTheSameRun) {
  const auto run = [](uint64_t seed) {
    ScriptedPlayer player(seed, {});
    player.Begin();
    player.Play(10 * 60);
    const EndlessGameplay& mode = player.Mode();
    return std::tuple(mode.Index(), mode.CurrentShareLevel(), mode.GetCurrentBrainsCount().ToShortString(),
                      player.meter.Deaths(), Random::Game().Int(0, 1'000'000'000));
  };
  const auto first = run(7);
  EXPECT_EQ(run(7), first);
  EXPECT_NE(run(8), first);
  EXPECT_GT(std::get<0>(first), 150);
}

TEST(EndlessTables, HoldWhatTheRunNeeds) {
  const TableComplaints complaints;
  const std::vector<int>& worlds = SO_WorldProgress::Instance().enabledWorldId;
  EXPECT_EQ(worlds.size(), 4u);
  for (const int world : worlds) EXPECT_FALSE(EnemyTree::Boss(world).empty());
  EXPECT_TRUE(complaints.lines.empty());
}

TEST(EndlessTables, AWorldWithoutEnemiesIsNamedAndLeftOut) {
  const std::string look = R"({"picture": "scenery/lawn", "music": "BGM_LautLoop"})";
  const std::string looks = R"("normal": )" + look + R"(, "boss": )" + look;
  const TableComplaints complaints;
  const SO_WorldProgress worlds(
      ParseTable(R"([{"worldId": 2, )" + looks + R"(}, {"worldId": 3, )" + looks + "}]", "worlds.json", "worldId"));
  EXPECT_EQ(worlds.enabledWorldId, std::vector{3});
  EXPECT_EQ(complaints.lines.size(), 1u);
}

TEST(EndlessTables, AWorldWithoutARowIsBareAndSilent) {
  EXPECT_EQ(SO_WorldProgress::Instance().GetWorldData(4711).boss, WorldLook());
  EXPECT_EQ(WorldLook().music, AudioId::Undefined);
}

}  // namespace
