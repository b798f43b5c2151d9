#include <gmock/gmock.h>

#include <cmath>

#include "board/card/card.h"
#include "board/card/card_skill_texts.h"
#include "board/sides/enemy_controller.h"
#include "board/sides/hand_controller.h"
#include "board/sides/player_deck.h"
#include "cards/catalogue/card_factory.h"
#include "cards/lists/popout_card_info_controller.h"
#include "core/shell/scene_transition_controller.h"
#include "engine/base/format.h"
#include "engine/text/label.h"
#include "meta/missions/daily_mission_controller.h"
#include "modes/challenges/bosses/custom_wave_factory.h"
#include "modes/challenges/draft/draft_challenge.h"
#include "modes/challenges/draft/draft_challenge_ui.h"
#include "modes/challenges/draft/draft_rules.h"
#include "modes/field_effects/field_effect_controller.h"
#include "modes/field_effects/field_effect_factory.h"
#include "modes/hud/auto_ui.h"
#include "records/ids/card_ids.h"
#include "support/whole_game.h"

namespace {

using namespace std::chrono_literals;
using enum ChallengeId;

class Challenges : public WholeGame {
 protected:
  Challenges() {
    robot::BecomeTypicalPlayer(120);
    game.Enter(SceneId::Deck);
    fight.firstClearRewards = {{RewardKind::Gem, 30}};
    fight.data.rewards = {{100, {RewardKind::Gem, 999}},
                          {100, {RewardKind::Card, 2, CardId::HawaiiPele}},
                          {100, {RewardKind::BookEpic, 5}}};
  }

  static BossChallenge& Mode() { return dynamic_cast<BossChallenge&>(*GameplayPVE::Instance()); }
  static int Gems() { return Player().Data().gem; }
  static int Tickets() { return Player().Data().bossTicket; }
  void Arrive() {
    do app.Step();
    while (SceneTransitionController::Instance()->IsSwitching());
  }
  void Begin() {
    SceneTransitionController::Instance()->GoToScene(SceneId::BossChallenge, LoadingStyle::Face, &fight);
    Arrive();
    Press("Fight!");
  }
  void BeatWave() {
    while (Mode().Parts().enemy->EnemyLeft() == 0 || !Mode().Parts().enemy->WaveReady()) app.Step();
    Run(1.5f);
    for (const Plate* plate : Mode().GetEnemyPlateController().GetOccupiedPlates()) plate->Target()->KillThis(false);
  }
  void BeatAll() {
    do BeatWave();
    while (!Mode().CheckIsBossWave());
  }
  void WinAndGoHome() {
    BeatAll();
    Press("Continue");
    Arrive();
  }
  static void TakeBossMissions() {
    DailyMissionController& missions = *DailyMissionController::Instance();
    missions.useDebugId = true;
    missions.debugId.assign(5, MissionId::DM_CompleteBossChallengeTierFour);
    missions.UpdateDailyList(true);
  }
  static double CountedForBossMission() {
    return DailyMissionController::Instance()->DailyMissionRuntimes().at(0)->index;
  }
  void GiveUp() {
    Press("house");
    Press("Battle/go_home");
  }

  SO_CustomWaveData fight = *CustomWaveFactory::Instance().Find(BC_KerisGor_EZ);
};

TEST_F(Challenges, EveryWayOutOfAWonFightPaysOnce) {
  const std::pair<const char*, std::function<void()>> ways[] = {
      {"Continue", [&] { Press("Continue"); }},
      {"Escape on the panel", [&] { robot::WaitFor("You won!"), Press(Key::Escape), Press(Key::Escape); }},
      {"home before the panel", [&] { Mode().LeaveBattle(), Press("Continue"); }},
      {"the time runs out in the same moment", [&] { Mode().SetBossTime(0.1f), Press("Continue"); }},
      {"a kill", [&] { Run(0.1f), game.RestartAfterPowerCut(SceneId::Deck); }}};
  const int gems = Gems(), books = Player().Data().bookEpic;
  int wins = 0;
  const int dailySoFar[] = {5, 10, 20, 30, 70};
  for (const auto& [name, leave] : ways) {
    SCOPED_TRACE(name);
    Begin();
    BeatAll();
    leave();
    Arrive();
    EXPECT_TRUE(SceneTransitionController::IsAtScene(SceneId::Deck));
    EXPECT_EQ(Gems(), gems + 30 + dailySoFar[wins++]);
    EXPECT_EQ(Player().CardOwnCount(CardId::HawaiiPele), 2 * wins);
    EXPECT_EQ(Player().Data().bookEpic, books) << "the first hit ends the table";
  }
  Begin();
  WinAndGoHome();
  EXPECT_EQ(Gems(), gems + 100) << "the sixth win of a day";
  game.MoveClock(24h);
  Begin();
  WinAndGoHome();
  EXPECT_EQ(Gems(), gems + 105);
}

TEST_F(Challenges, ALostOrAbandonedFightPaysNothing) {
  const int gems = Gems();
  fight.data.waves.resize(1);
  for (const bool timesOut : {true, false}) {
    Begin();
    int ends = 0;
    Mode().ChallengeCompleted.Add([&ends] { ++ends; });
    if (timesOut) {
      Mode().SetBossTime(0.1f);
      BeatWave();  // Too late.
      Run(4);
      EXPECT_FALSE(Sees("You won!"));
    }
    timesOut ? Press("Continue") : GiveUp();
    Arrive();
    Run(1);
    EXPECT_EQ(ends, timesOut ? 1 : 0);
    EXPECT_FALSE(Sees("Generic/g_challenge_reward"));
    EXPECT_EQ(Gems(), gems);
    EXPECT_EQ(Player().CardOwnCount(CardId::HawaiiPele), 0);
    EXPECT_FALSE(Player().IsChallengeCleared(fight.id));
  }
}

TEST_F(Challenges, WhoeverLeavesIsToldOfTheTicketsHeHasPaid) {
  for (const int cost : {5, 0}) {  // The heroes take none.
    SCOPED_TRACE(cost);
    fight.cost = cost;
    Begin();
    Press("house");
    EXPECT_EQ(Sees("Challenges/leave_question"), cost > 0);
    Press("Battle/go_home");
    Arrive();
  }
}

TEST_F(Challenges, ClosingTheWindowAsksUntilTheLastBlowWhichCountsAsAWin) {
  fight.data.waves.resize(1);
  TakeBossMissions();
  SceneTransitionController::Instance()->GoToScene(SceneId::BossChallenge, LoadingStyle::Face, &fight);
  Arrive();
  const auto closeAndStay = [this] {
    app.CloseWindow();
    EXPECT_FALSE(app.IsQuitting());
    app.Step();
    EXPECT_TRUE(Sees("Challenges/leave_question"));
    Press("Generic/g_stay");
  };
  closeAndStay();
  Press("Fight!");
  closeAndStay();
  BeatWave();
  app.CloseWindow();
  EXPECT_TRUE(app.IsQuitting());
  game.Restart(SceneId::Deck);
  EXPECT_EQ(CountedForBossMission(), 1);
}

TEST_F(Challenges, ALostFightTellsHowCloseItWas) {
  fight.data.waves.resize(2);
  Begin();
  Mode().SetBossTime(0.1f);
  robot::WaitFor("You reached wave 1 of 2");
  Press("Continue");
  Arrive();

  Begin();
  BeatWave();
  while (!Mode().CheckIsBossWave() || !Mode().Parts().enemy->WaveReady()) app.Step();
  Run(1.5f);
  WaveData& last = *Mode().Parts().enemy->CurrentWave();
  Mode().GetEnemyPlateController().GetOccupiedPlates().front()->Target()->KillThis(false);
  const Number left = last.TotalCurrentHealth() / last.TotalMaxHealth() * 100;
  Mode().SetBossTime(0.1f);
  robot::WaitFor("You reached the last wave!");
  EXPECT_TRUE(Sees(Format("Enemy health left: {0}%", static_cast<int>(std::ceil(left.ToDouble())))));
}

TEST_F(Challenges, WhoeverIsCalledIntoAWaveIsAsToughAsTheOthers) {
  fight.data.waves[0].summonStatsFactor = 2;
  fight.data.waves[0].healthFactor = 0.25;
  Begin();
  EnemyController& enemy = *Mode().Parts().enemy;
  const Card& called = *enemy.CreateCardToBoard({CardId::NeuPizzaBoy, 1, 0}, 1, enemy.GetStatsFactor(), 0);
  const CardStats& base = *CardFactory::Instance().GetBaseStats(CardId::NeuPizzaBoy);
  EXPECT_NEAR(called.Stats().Attack().Value().ToDouble(), 2 * base.baseAttack, 0.01);
  EXPECT_NEAR(called.Stats().health.Value().ToDouble(), 0.5 * base.baseHealth, 0.01);
}

TEST_F(Challenges, AutoPlaySetsOutCardsBeforeTheFight) {
  SceneTransitionController::Instance()->GoToScene(SceneId::BossChallenge, LoadingStyle::Face, &fight);
  Arrive();
  Press("Battle/auto_place_neutrals");
  Run(5);
  EXPECT_FALSE(Mode().GetPlayerPlateController().IsEmpty());
}

TEST_F(Challenges, AutoPlayServesEachCardAtOnceAsTheClockRuns) {
  Begin();
  Mode().SetActionReady(false);
  Mode().autoUI->SetAll(true);
  Mode().Parts().hand->ResetSpawner();
  Run(2);
  Mode().Parts().drawLimit->SetCurrentCount(1);
  Run(3);
  EXPECT_FALSE(Mode().GetPlayerPlateController().IsEmpty());
}

TEST_F(Challenges, EachWaveHasItsOwnFieldEffects) {
  fight.data.waves[0].effectsPair = {{FieldEffectId::ReduceAttack, 2}};
  fight.data.waves[1].effectsPair = {{FieldEffectId::RandomThunder, 1}, {FieldEffectId::StopBacklineAttack, 1}};
  fight.data.waves[2].effectsPair = {{FieldEffectId::RandomThunder, 1}};
  Begin();
  Run(0.5f);
  const double cut = FieldEffectFactory::Instance().GetFieldEffect(FieldEffectId::ReduceAttack)->values.at(0);
  EXPECT_TRUE(Sees(Format("*{0}%*less attack*", 2 * static_cast<int>(cut))));
  for (const size_t count : {2u, 1u, 0u}) {
    BeatWave();
    Run(1.7f);
    EXPECT_EQ(Mode().challengeFE->EffectsList().size(), count);
  }
}

TEST_F(Challenges, TicketsAreTakenOnceAndOnlyForAFightThatIsOpen) {
  const int easy = CustomWaveFactory::Instance().Find(BC_KerisGor_EZ)->cost,
            normal = CustomWaveFactory::Instance().Find(BC_KerisGor_Normal)->cost, tickets = easy + normal - 1;
  Player().AddToBossTicket(tickets - Tickets());
  Press("Bosses");
  EXPECT_THROW(Press("Ranger Ruby"), std::runtime_error);
  Press("Keris Gor");
  EXPECT_THROW(Press("Go #2"), std::runtime_error);
  Press("Go #1");
  Press(Key::Escape);
  EXPECT_EQ(Tickets(), tickets);
  Press("Go #1");
  Press("Choose #2");
  Arrive();
  EXPECT_EQ(Tickets(), normal - 1);
  EXPECT_EQ(Mode().FightingDeck(), Player().Data().decksList[1]);
  Press("Fight!");
  WinAndGoHome();

  game.Restart(SceneId::Deck);
  Press("Bosses");
  EXPECT_TRUE(Sees("Won today 1/5"));
  Press("Keris Gor");
  Press("Go #2");  // Open now, but too dear.
  EXPECT_FALSE(Sees("Generic/g_choose_deck"));
  EXPECT_EQ(Tickets(), normal - 1);
}

TEST_F(Challenges, TheHeroesOpenFightAfterFightAndThenTheNextChapter) {
  const int tickets = Tickets();
  const auto play = [&](const char* control, const char* next) {
    Press(control);
    Press("Choose #1");
    Arrive();
    Press("Fight!");
    BeatAll();
    robot::WaitFor(next);
    Press("Continue");
    Arrive();
  };
  for (const char* control : {"Bosses", "Heroes", "Neighbourhood"}) Press(control);
  EXPECT_THROW(Press("2"), std::runtime_error);
  // Each time the hub opens where the next fight waits.
  for (int fight = 1; fight <= 5; ++fight) play("Arena/fight", "Next: *");
  Press(Key::Escape);
  EXPECT_THROW(Press("Laut"), std::runtime_error);
  Press("Neighbourhood");
  play("6", "Chapter won! Laut is open.");
  Press("Neighbourhood");
  play("1", "Chapter won! Laut is open.");  // Takes nothing back.
  game.RestartAfterPowerCut(SceneId::Deck);
  for (const char* control : {"Bosses", "Heroes", "Laut"}) Press(control);
  play("1", "Next: *");
  EXPECT_TRUE(Player().IsChallengeCleared(HC_Laut_1));
  EXPECT_EQ(Tickets(), tickets);
}

TEST_F(Challenges, ADraftIsFoughtWithItsEightPicksAndLeavesTheDecksAlone) {
  const std::vector<Deck> decks = Player().Data().decksList;
  const int tickets = Tickets(), gems = Gems();
  TakeBossMissions();
  for (const char* control : {"Bosses", "Draft", "Go"}) Press(control);
  Arrive();
  const auto& picker = *dynamic_cast<DraftChallenge&>(Mode()).draftChallengeUI->picker;
  EXPECT_EQ(CardFactory::Instance().GetRarity(picker.Offer().at(0)), CardRarity::Epic);
  Deck picks;
  for (int i = 0; i < 8; ++i) {
    for (const CardId id : picker.Offer()) EXPECT_THAT(picks, testing::Not(testing::Contains(id)));
    picks.push_back(picker.Offer().at(1));
    robot::DoubleClick("Pick #2");  // Takes one card, not also the one that comes in its place.
  }
  Run(3);
  EXPECT_FALSE(Mode().Parts().hand->HandIsEmpty());
  for (const Card* card : Mode().Parts().hand->Hand()) EXPECT_THAT(picks, testing::Contains(card->Id()));
  EXPECT_EQ(Mode().ArtifactBonus(), 0);
  Press("Fight!");
  WinAndGoHome();
  EXPECT_EQ(Player().Data().decksList, decks);
  const SO_CustomWaveData& draft = *DraftRules::Instance().challenge;
  EXPECT_EQ(Tickets(), tickets - draft.cost);
  EXPECT_EQ(Gems(), gems + draft.firstClearRewards.at(0).count + 5) << "the first win of a day pays 5";
  EXPECT_EQ(CountedForBossMission(), 0) << "it is no boss challenge";
}

TEST_F(Challenges, ADraftShowsItsCardsAsTheyFightWithoutThePlayersUpgrades) {
  for (const char* control : {"Bosses", "Draft", "Go"}) Press(control);
  Arrive();
  DraftCardPick& pick = *dynamic_cast<DraftChallenge&>(Mode()).draftChallengeUI->picker->cardPickers.at(0);
  for (const CardId id : {CardId::FrdFisherman, CardId::NeuPizzaBoy}) {
    SCOPED_TRACE(ToName(id));
    Player().Data().cardUpgradePointDict.Erase(id);
    const std::string plain = CardSkillTexts::Describe(id);
    Player().SetCardUpgradeLevel(id, 10);
    Player().SetNextCardUpgradePoint(id, 0);
    ASSERT_NE(CardSkillTexts::Describe(id), plain);
    pick.Set(id);
    EXPECT_THAT(pick.txtSkill->Text(), testing::EndsWith(plain));
    PopoutCardInfoController::Instance()->Popout(id);
    Run(0.5f);
    EXPECT_TRUE(Sees("*Level 1"));
    Press(Key::Escape);
  }
}

}  // namespace
