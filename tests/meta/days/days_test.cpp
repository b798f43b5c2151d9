#include "cards/catalogue/card_factory.h"
#include "data/storage/secured_player_prefs.h"
#include "engine/system/clock.h"
#include "meta/chests/battle_chest_controller.h"
#include "meta/days/daily_controller.h"
#include "meta/days/daily_reward.h"
#include "meta/days/daily_reward_ui.h"
#include "meta/shops/daily_free_chest.h"
#include "research/tap_challenge_upgrade_controller.h"
#include "support/mission_game.h"
#include "support/time_zone.h"

namespace {

using namespace std::chrono_literals;

class Logins : public MissionGame {
 protected:
  static int LoginDay() { return DailyController::Instance()->CurrentLoginStreak(); }
  static void ForgetLogins() {
    DailyController::disable = false;
    Player().Data().dtavDict.Clear();
    Player().Save(Player().Data().dtavDict);
  }
  static bool CloseLogin() {
    Run(0.5f);
    if (!DailyRewardUI::Instance()->root->IsShown()) return false;
    DailyRewardUI::Instance()->OnClosed();
    CollectGifts();
    return true;
  }
};

class ThirtyDays : public Logins, public testing::WithParamInterface<bool> {};

TEST_P(ThirtyDays, NoDayPaysTwiceAndNoneIsLost) {
  constexpr const char *Berlin = "CET-1CEST,M3.5.0,M10.5.0/3", *NewYork = "EST5EDT,M3.2.0,M11.1.0", *Tokyo = "JST-9";
  const struct {
    const char* name;
    std::chrono::minutes later;
    const char* zone;
    int times;
    bool isNewDay;
    int streak;  // After the last of these times.
  } steps[] = {
      {"the first day, 23:30", 0min, Berlin, 1, true, 1},
      {"just before midnight", 29min, Berlin, 1, false, 1},
      {"just after it", 2min, Berlin, 1, true, 2},
      {"a week, to the morning when summer time begins", 24h, Berlin, 7, true, 2},
      {"a day of 23 hours", 23h, Berlin, 1, true, 3},
      {"flown west into yesterday", 1h, NewYork, 1, false, 3},
      {"the same date begins again", 6h, NewYork, 1, false, 3},
      {"the next evening", 44h, NewYork, 1, true, 4},
      {"flown east into tomorrow", 1h, Tokyo, 1, true, 5},
      {"the clock is set back", -23h, Tokyo, 1, false, 5},
      {"and runs through the paid day", 23h, Tokyo, 1, false, 5},
      {"on from there", 24h, Tokyo, 1, true, 6},
      {"a day is left out", 48h, Tokyo, 1, true, 1},
      {"two weeks more", 24h, Tokyo, 15, true, 2},
  };
  const bool isLeftRunning = GetParam();
  TimeZone zone(Berlin);
  Clock::Get().StopAt(std::chrono::sys_days(std::chrono::year(2027) / 3 / 20) + 22h + 30min);
  ForgetLogins();
  game.Restart(SceneId::Deck);
  int paidDays = 0;
  for (const auto& step : steps) {
    SCOPED_TRACE(step.name);
    for (int i = 0; i < step.times; ++i) {
      if (isLeftRunning) {
        zone.Set(step.zone);
        game.MoveClock(step.later);
      } else if (paidDays > 0) {
        app.SetPaused(true);
        zone.Set(step.zone);
        game.MoveClock(step.later);
        game.RestartAfterPowerCut(SceneId::Deck);
      }
      EXPECT_EQ(CloseLogin(), step.isNewDay);
      paidDays += step.isNewDay;
      EXPECT_EQ(LoginDay(), (paidDays - 1) % 7);
      EXPECT_EQ(Daily().AnyMissionNotClaimed(), step.isNewDay);
      ClaimAll();
      CollectGifts();
    }
    EXPECT_EQ(Daily().DailyMissionStreak().index, step.streak);
  }
}

TEST_P(ThirtyDays, AClockThatWasAMonthAheadLocksNothing) {
  const auto pass = [&](std::chrono::hours span) {
    if (GetParam()) {
      game.MoveClock(span);
    } else {
      game.Restart(SceneId::Deck);
      game.MoveClock(span);
      game.RestartAfterPowerCut(SceneId::Deck);
    }
    Run(1.5f);
  };
  const auto freePacks = [] { return World::Get().SceneRoot().GetInChildren<DailyFreeChest>(); };
  const auto tries = [] { return TapChallengeUpgradeController::Instance(); };
  const auto clips = []() -> DailyBoundCount& { return Player().Data().bounds.dailyBoundGem; };
  const auto firstChest = []() -> BattleChestRuntime& { return BattleChestController::Instance()->Chest(0); };
  ForgetLogins();
  game.Restart(SceneId::Deck);
  CloseLogin();
  pass(30 * 24h);
  EXPECT_TRUE(CloseLogin());
  ClaimAll();
  CollectGifts();
  while (freePacks()->TryRemoveDrawCount()) {
  }
  while (tries()->SpendTryCount()) {
  }
  clips().SetValue(0);
  clips().Save();
  firstChest() = {.id = BattleChestId::Common, .createdTime = DateTime::Now()};

  pass(-30 * 24h);
  EXPECT_FALSE(CloseLogin()) << "nothing is had twice";
  EXPECT_FALSE(Daily().AnyMissionNotClaimed());
  EXPECT_EQ(freePacks()->Pending() + tries()->CurrentTapChallengeTriesHold() + clips().count, 0);
  EXPECT_GE(freePacks()->TimeLeft(), -DailyFreeChest::TimeRequireForOneChest);

  pass(24h);
  EXPECT_TRUE(CloseLogin());
  EXPECT_TRUE(Daily().AnyMissionNotClaimed());
  EXPECT_GT(freePacks()->Pending(), 0);
  EXPECT_GT(tries()->CurrentTapChallengeTriesHold(), 0);
  EXPECT_EQ(clips().count, DailyBoundConstants::DailyWatchGemCount);
  EXPECT_TRUE(firstChest().isActive);
  EXPECT_EQ(Player().Data().dailyMissionStreak.index, 1) << "can go on today";
  pass(24h);
  EXPECT_EQ(Player().Data().dailyMissionStreak.index, 0) << "a day was missed";
}

INSTANTIATE_TEST_SUITE_P(Logins, ThirtyDays, testing::Bool(),
                         [](const auto& way) { return way.param ? "LeftRunning" : "StartedEachTime"; });

TEST_F(Logins, AWeekOfLoginsPaysItsTable) {
  using enum DailyRewardType;
  std::map<DailyRewardType, int> promised;
  for (const DailyRewardData& day : DailyRewardTable().data) promised[day.type] += day.value;
  const PlayerRuntimeData before = Player().Data();
  ForgetLogins();
  game.Enter(SceneId::Deck);
  for (size_t day = 0; day < DailyRewardTable().data.size(); ++day) {
    if (day > 0) game.MoveClock(24h);
    ASSERT_TRUE(CloseLogin());
  }
  const PlayerRuntimeData& after = Player().Data();
  EXPECT_EQ(after.gem - before.gem, promised[Gem]);
  EXPECT_EQ(after.bossTicket - before.bossTicket, promised[Ticket]);
  EXPECT_EQ(after.bookNeutral - before.bookNeutral, promised[BookNeutral]);
  EXPECT_EQ(after.bookEpic - before.bookEpic, promised[BookEpic]);
  std::map<CardRarity, int> won;
  for (const auto& [card, copies] : after.cardsDict) {
    const int* had = before.cardsDict.Find(card);
    if (had && *had == copies) continue;
    won[CardFactory::Instance().GetRarity(card)] = copies - (had ? *had : 0);
    EXPECT_EQ(CardFactory::Instance().GetFaction(card), CardFaction::Neighbourhood);
  }
  EXPECT_EQ(won[CardRarity::Rare], promised[RareCard]);
  EXPECT_EQ(won[CardRarity::Epic], promised[EpicCard]);
}

TEST_F(Logins, ADayThatBeginsWithoutTheScreenIsPaidInTheNextScene) {
  ForgetLogins();
  game.Enter(SceneId::Deck);
  game.Enter(SceneId::Title);
  game.MoveClock(24h);
  Run(2);
  EXPECT_EQ(LoginDay(), 0);
  const int tickets = Player().Data().bossTicket;
  game.Enter(SceneId::Endless);
  game.RestartAfterPowerCut(SceneId::Deck);
  EXPECT_EQ(Player().Data().bossTicket, tickets + DailyRewardTable().data.at(1).value);
}

TEST_F(Logins, MidnightDoesNotInterruptATimedFight) {
  ForgetLogins();
  game.Restart(SceneId::Deck);
  CloseLogin();
  game.Enter(SceneId::TapChallenge);
  game.MoveClock(24h);
  Run(2);
  EXPECT_EQ(LoginDay(), 0);
  game.Enter(SceneId::Deck);
  EXPECT_TRUE(CloseLogin());
  EXPECT_EQ(LoginDay(), 1);
}

TEST_F(Logins, TheOldKeysAreTakenOver) {
  ForgetLogins();
  SecuredPlayerPrefs::SetFloat("loginOfTheDay",
                               static_cast<float>(DailyController::DateTimeToMillisecond(DateTime::Now())));
  SecuredPlayerPrefs::SetInt("currentLoginStreak", 3);
  game.Enter(SceneId::Deck);
  EXPECT_FALSE(CloseLogin());
  game.Restart(SceneId::Deck, 24h);
  EXPECT_EQ(LoginDay(), 4);
}

}  // namespace
