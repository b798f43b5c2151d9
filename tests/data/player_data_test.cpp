/*
 * Runs a PlayerDataController on a preferences file and checks what is changed, told and stored.
 * Restart() ends the app and opens the same file again, so what is read afterwards has passed
 * through storage. Listen() collects events as words and Heard() hands them over. The last test
 * does without the fixture's app: a child process keeps saving until it is killed, and the parent
 * reads what it left.
 */
#include <unistd.h>

#include <climits>

#include "data/new_player.h"
#include "data/player_data_controller.h"
#include "data/storage/player_prefs_data_layer.h"
#include "engine/system/app.h"
#include "engine/system/clock.h"
#include "meta/progress/upgrade_saving.h"
#include "records/ids/card_ids.h"
#include "support/killed_writer.h"
#include "support/stored_player.h"

namespace {

class PlayerDataTest : public StoredPlayer {
 protected:
  PlayerDataTest() { Start(); }
  // Clock::Get() is shared by the tests of a process, so a clock that one of them stopped or
  // advanced must not reach the next.
  ~PlayerDataTest() override { Clock::Get().Release(); }

  void Start() {
    app = std::make_unique<App>(App::Settings{.hasWindow = false, .preferences = file});
    player = AddController();
  }
  PlayerDataController& AddController() { return app->world.SceneRoot().AddChild().Add<PlayerDataController>(); }

  // The program ends with what it has saved, and begins again.
  void Restart() {
    // The old app has to end first: Start() builds the new one before its assignment would destroy
    // the old, and both would use the same file. Listeners hang on the old controller's events, so
    // Listen() is needed again after this.
    app.reset();
    Start();
  }

  // Notes the event's name whenever it is raised.
  template <class... Args>
  void Listen(Event<Args...>& event, const std::string& name) {
    // An entry is the name followed by the arguments, each after a space: AddToGem(3) gives
    // "changed 3", and an event without arguments gives just its name.
    event.Add([this, name](Args... args) {
      heard.push_back(name);
      ((heard.back() += " " + Say(args)), ...);
    });
  }
  static std::string Say(int value) { return std::to_string(value); }
  static std::string Say(const std::string& value) { return value; }

  using Words = std::vector<std::string>;
  Words Heard() { return std::exchange(heard, {}); }

  std::unique_ptr<App> app;
  Ref<PlayerDataController> player;
  Words heard;
};

}  // namespace

TEST_F(PlayerDataTest, ANewPlayerIsStoredAtOnceAndFoundAgain) {
  EXPECT_EQ(player->Data().tutorialIndex, 1423);
  EXPECT_EQ(player->Data().bounds.dailyBoundGem.count, 3);
  EXPECT_EQ(player->cardsList.size(), player->Data().cardsDict.size());
  int calls = 0;
  player->NotifyOnPlayerDataLoaded([&] { ++calls; });
  EXPECT_EQ(calls, 1) << "loaded already";

  player->AddToGem(5);
  player->AddCard(CardId::FrdNerd, 2);
  player->SetPlayerName("Ah Beng");
  // From here on the values come from the file, though the test has not asked for a save.
  Restart();
  EXPECT_EQ(player->Data().gem, 5);
  EXPECT_EQ(player->CardOwnCount(CardId::FrdNerd), 2);
  EXPECT_EQ(player->Data().playerName, "Ah Beng");

  AddController();
  EXPECT_EQ(PlayerDataController::Instance(), player.Get()) << "a second one gives up";
  app->world.ReplaceScene([](Node&) {}, {});
  EXPECT_TRUE(player) << "it outlives its scene";
}

// A cost above the balance changes and tells nothing. A gain beyond INT_MAX stops there, while the
// increased event still tells the 10 that were given. Adding zero raises only the changed event.
TEST_F(PlayerDataTest, BalancesNeitherGoBelowZeroNorOverflow) {
  Listen(player->RuntimeGemChanged, "changed");
  Listen(player->RuntimeGemIncreased, "increased");
  using enum AdditionOperationResult;
  const struct {
    const char* name;
    int count;
    AdditionOperationResult result;
    int gems;
    Words heard;
  } cases[] = {
      {"a gift", 3, Success, 3, {"changed 3", "increased 3"}},
      {"too expensive", -5, Insufficient, 3, {}},
      {"nothing", 0, Success, 3, {"changed 3"}},
      {"all of it", -3, Success, 0, {"changed 0"}},
      {"as much as there can be", INT_MAX, Success, INT_MAX, {"changed 2147483647", "increased 2147483647"}},
      {"and more", 10, Success, INT_MAX, {"changed 2147483647", "increased 10"}},
  };
  for (const auto& c : cases) {
    SCOPED_TRACE(c.name);
    EXPECT_EQ(player->AddToGem(c.count), c.result);
    EXPECT_EQ(player->Data().gem, c.gems);
    EXPECT_EQ(Heard(), c.heard);
  }
}

TEST_F(PlayerDataTest, CardsComeAndGo) {
  player->AddCard(CardId::EggyPtah, 1);
  EXPECT_TRUE(player->CardOwned(CardId::EggyMummyLvTwo)) << "through the card that summons it";
  EXPECT_EQ(player->cardsList.back(), CardId::EggyPtah);
  const int total = player->TotalCardCount();
  EXPECT_DOUBLE_EQ(player->BonusHealthByCount(), total * ReadPlayerStartTable().bonusHealthPerLevel);

  Listen(player->RuntimeCardsDictChanged, "cards");
  // The total rises by 3: one EggyPtah less and four FrdNerd more. With EggyPtah gone, the card it
  // summons is not owned either, as that ownership is derived.
  player->BulkAddCard({{CardId::EggyPtah, -1}, {CardId::FrdNerd, 4}});
  EXPECT_EQ(Heard(), Words{"cards"}) << "told once";
  EXPECT_FALSE(player->CardOwned(CardId::EggyMummyLvTwo));
  EXPECT_EQ(std::ranges::count(player->cardsList, CardId::EggyPtah), 0);
  EXPECT_EQ(player->TotalCardCount(), total + 3);

  // Taking a card that is not there leaves a warning, and the card stays unowned.
  player->AddCard(CardId::HawaiiPele, -1);
  EXPECT_EQ(warnings.size(), 1u);
  EXPECT_FALSE(player->CardOwned(CardId::HawaiiPele));
}

TEST_F(PlayerDataTest, SkillPointsFollowTheLevel) {
  // Each level above the first brings three slots, where -1 means not yet spent. Level 3 gives
  // six, the two calls fill the first two with 2 and 0, and going down to level 2 keeps all six.
  // Only the reset cuts the list to the three slots of level 2.
  constexpr CardId card = CardId::FrdChef;
  EXPECT_EQ(player->GetCardLevel(card), 1);
  player->SetCardUpgradeLevel(card, 3);
  player->SetNextCardUpgradePoint(card, 2);
  player->SetNextCardUpgradePoint(card, 0);
  player->SetCardUpgradeLevel(card, 2);
  Restart();
  EXPECT_EQ(player->GetCardLevel(card), 2);
  // Taken after the restart, which makes a new record, and kept over the reset, which changes this
  // list in place.
  const std::vector<int>& points = player->Data().cardUpgradePointDict.Find(card)->indexes;
  EXPECT_EQ(points, (std::vector{2, 0, -1, -1, -1, -1})) << "a lower level takes none back";
  EXPECT_EQ(player->GetCardUpgradePoints(card).GetValue(2), 1);
  EXPECT_FALSE(player->GetCardUpgradePoints(card).AllPointsUnspent());

  player->ResetCardUpgradePoint(card);
  EXPECT_EQ(points, (std::vector{-1, -1, -1}));
  EXPECT_TRUE(player->GetCardUpgradePoints(card).AllPointsUnspent());
}

TEST_F(PlayerDataTest, ARecordThatIsOnlyPutInPlaceIsNotStored) {
  PlayerRuntimeData other;
  other.cardsDict[CardId::HawaiiPele] = 2;
  player->InitializeRuntimeData(other);
  // The record has no decks yet, so the list grows to three, with empty decks before this one.
  player->SetDeck(2, {CardId::HawaiiPele});
  EXPECT_EQ(player->cardsList, Deck{CardId::HawaiiPele});
  EXPECT_EQ(player->Data().decksList, (std::vector<Deck>{{}, {}, {CardId::HawaiiPele}}));
  EXPECT_TRUE(player->CurrentDeckIsEmpty());
  // Reads the stored record and not the one in place, so HawaiiPele must be missing here.
  EXPECT_FALSE(PlayerPrefsDataLayer::LoadPlayerData().cardsDict.Has(CardId::HawaiiPele));
}

TEST_F(PlayerDataTest, EveryTwentiethPackIsSpecial) {
  int special = 0;
  for (int opening = 1; opening <= 60; ++opening) {
    // Asked before the progress is added, so the twentieth opening sees 19 more than the first and
    // is the special one.
    if (player->IsCardPackFreeLegend(CardPackId::LautSolo)) {
      ++special;
      EXPECT_EQ(opening % 20, 0);
    }
    player->AddCardPackProgress(CardPackId::LautSolo, 1);
  }
  EXPECT_EQ(special, 3);
}

TEST_F(PlayerDataTest, WhoeverHasLostAllCardsCanStillPlay) {
  player->AddToGem(5);
  // Gives each stored card a signature that does not fit, so that the load has to drop them all.
  for (size_t i = player->cardsList.size(); i-- > 0;) {
    Preferences::Get().SetText("card_" + std::to_string(i), "3|1*signed by another machine");
  }
  Preferences::Get().SetText("deck_0", "");
  Preferences::Get().Save();
  // The second start reads what the first one left after its repair.
  for (const char* start : {"the first", "the next"}) {
    SCOPED_TRACE(start);
    Restart();
    EXPECT_GT(player->TotalUniqueCards(), 0);
    EXPECT_FALSE(player->CurrentDeck().empty());
    EXPECT_EQ(player->Data().gem, 5) << "all else stays";
  }
}

TEST_F(PlayerDataTest, NoNumberInARecordBreaksTheGame) {
  for (const int number : {INT_MIN, -1, 0, INT_MAX}) {
    SCOPED_TRACE(number);
    player->SetEndlessDeckId(number);
    player->Data().cardUpgradePointDict[CardId::FrdChef] = {CardId::FrdChef, number, {number}};
    // With INT_MAX for both cards a plain int sum would wrap to -2, yet the total checked below
    // has to stay positive.
    player->Data().cardsDict = {{CardId::FrdChef, number}, {CardId::FrdNerd, number}};
    // The number serves as a deck index too, far outside the list at both ends, and CurrentDeck()
    // must still answer.
    player->SetCurrentDeckPicked(player->Data().endlessDeckId);
    EXPECT_LT(player->CurrentDeck().size(), 16u);
    EXPECT_GE(player->GetCardLevel(CardId::FrdChef), 1);
    player->ResetCardUpgradePoint(CardId::FrdChef);
    EXPECT_EQ(player->TotalCardCount() > 0, number > 0);
  }
}

TEST_F(PlayerDataTest, TheCountsOfALoadedRecordLeaveRoomToReckonWith) {
  PlayerRuntimeData record = player->Data();
  record.maxEndlessIndex = INT_MAX;
  record.artifactsDict[ArtifactId::AddTapDamage] = INT_MAX;
  record.tcuDict[TapChallengeUpgradeType::AddTapDamage] = INT_MAX;
  ASSERT_TRUE(player->SetRuntimeData(record));
  PlayerRuntimeData& data = player->Data();
  for (const int count : {data.maxEndlessIndex, data.artifactsDict[ArtifactId::AddTapDamage],
                          data.tcuDict[TapChallengeUpgradeType::AddTapDamage]}) {
    EXPECT_GT(count, 0);
    // Below INT_MAX / 1000, which is 2147483, a count can be multiplied by 1000 and still fit an
    // int. The counts are cut down, not dropped, so they stay above 0.
    EXPECT_LT(count, INT_MAX / 1000);
  }
}

TEST_F(PlayerDataTest, OnlyTimeThatWasPlayedCounts) {
  constexpr double Hour = 3600;
  const auto played = [&] { return player->Data().careerStatsData.totalPlaytime; };
  Clock::Get().Advance(2 * Hour);
  // Pausing adds the two hours so far. The next eight pass while paused, so only the last hour is
  // added and makes three.
  app->SetPaused(true);
  EXPECT_EQ(played(), std::chrono::hours(2));
  Clock::Get().Advance(8 * Hour);
  app->SetPaused(false);
  Clock::Get().Advance(Hour);
  player->UpdateCareerStats();
  EXPECT_EQ(played(), std::chrono::hours(3)) << "not the pause";
  for (const int days : {400, -800}) {
    // Sets the wall clock without letting time pass, first 400 days forward and then 800 back.
    Clock::Get().StopAt(Clock::Get().Wall() + std::chrono::days(days));
    player->UpdateCareerStats();
    EXPECT_EQ(played(), std::chrono::hours(3)) << "not a clock that was set";
  }
  Restart();
  EXPECT_EQ(played(), std::chrono::hours(3));
}

TEST_F(PlayerDataTest, WhatChangesInPlaceIsSavedOnPauseAndOnceAMinute) {
  // Written straight into the record, past the setters, so it is the pause that has to store it.
  player->Data().decksList[1] = {CardId::FrdChef};
  app->SetPaused(true);
  Restart();
  EXPECT_EQ(player->Data().decksList[1].size(), 1u);

  player->Data().battleChest.push_back({.id = BattleChestId::Rare});
  // 601 steps of 0.1 seconds are 60.1 seconds, just over the minute.
  for (int frame = 0; frame < 601; ++frame) app->Step(0.1f);
  Restart();
  EXPECT_EQ(player->Data().battleChest.size(), 1u);
}

TEST_F(PlayerDataTest, UpgradesThatNobodyWouldSaveAreWarnedOf) {
  SaveUpgradeLevelsWhenModified();
  EXPECT_EQ(warnings, (Words{"Warning: Artifact Controller instance does not exist.",
                             "Warning: Tap Challenge Upgrade Controller instance does not exist."}));
}

TEST_F(PlayerDataTest, ARecordFromTheCloudReplacesEverything) {
  Preferences::Get().SetInt("settings_music", 0);
  player->SetCurrentDeckPicked(7);
  Listen(player->RuntimePlayerNameChanged, "name");
  Listen(player->RuntimeIdeaChanged, "idea");
  Listen(player->RuntimeIdeaIncreased, "increased");
  Listen(player->RuntimeMaxEndlessIndexChanged, "index");
  Listen(player->RuntimeCardsDictChanged, "cards");
  // Taken before the restore on purpose: it stays valid only if the new record is put into the old
  // object.
  const OrderedMap<CardId, int>& cards = player->Data().cardsDict;

  PlayerRuntimeData cloud;
  cloud.playerName = "Mei";
  cloud.idea = 9;
  cloud.maxEndlessIndex = 55;
  cloud.cardsDict = {{CardId::FrdMonk, 1}};
  player->SetRuntimeData(cloud);

  // A restore tells the new values but is no gain: the idea goes to 9 without an increased event.
  EXPECT_EQ(Heard(), (Words{"name Mei", "cards", "idea 9", "index 55"}));
  EXPECT_TRUE(cards.Has(CardId::FrdMonk)) << "whoever holds a part of the record sees the new one";
  EXPECT_EQ(player->cardsList, std::vector{CardId::FrdMonk});
  EXPECT_EQ(player->CountOfDeckListContain(7, CardId::FrdChef), 0) << "a screen may still show a deck that is gone";
  // The restore clears settings that are no part of the record as well, and leaves one file named
  // before-restore.
  EXPECT_FALSE(Preferences::Get().Has("settings_music"));
  EXPECT_EQ(FilesNamed("before-restore"), 1);
  Restart();
  EXPECT_EQ(player->Data().playerName, "Mei");
  EXPECT_EQ(player->CardOwnCount(CardId::NeuPizzaBoy), 0);
}

TEST_F(PlayerDataTest, ARestoredCopyBringsNoLimitsOfAnotherDay) {
  PlayerRuntimeData copy = player->Data();
  copy.bounds.dailyBoundGem.SetValue(0);
  copy.bounds.dailyBoundBCCompletion.SetValue(5);
  ASSERT_TRUE(player->SetRuntimeData(copy));
  EXPECT_EQ(player->Data().bounds.dailyBoundGem.count, 0) << "the same day";

  // A day later the copied values are out of date: the 0 left becomes 3 again and the 5
  // completions become 0.
  Clock::Get().Advance(24 * 3600);
  ASSERT_TRUE(player->SetRuntimeData(copy));
  EXPECT_EQ(player->Data().bounds.dailyBoundGem.count, 3);
  EXPECT_EQ(player->Data().bounds.dailyBoundBCCompletion.count, 0);
}

namespace {

// Plays on from what is stored: each frame changes several parts at once. Tells how far it is: first as it was found,
// then after each save.
[[noreturn]] void PlayUntilKilled(const std::filesystem::path& file, int told) {
  App app({.hasWindow = false, .preferences = file});
  auto& player = app.world.SceneRoot().AddChild().Add<PlayerDataController>();
  while (true) {
    // gem serves as the frame number. The calls below bring the other parts to the same number, so
    // a half-saved frame would show as parts that differ.
    const int frame = player.Data().gem;
    // Told before the changes begin. By then the Flush() of the frame before has returned, so the
    // parent can expect this number in the file.
    if (write(told, &frame, sizeof frame) < 0) _exit(1);
    player.AddToGem(1);
    player.AddCard(CardId::FrdNerd, 1);
    player.SetMaxEndlessIndex(frame + 1);
    player.SetDateTimeAndValue(DateTimeAndValueEnum::tcu_tries, DateTime::Now(), frame + 1);
    if (frame % 10 == 9) player.SetRuntimeData(player.Data());  // A restore is no weaker moment.
    Preferences::Get().Flush();
  }
}

}  // namespace

TEST_F(StoredPlayer, AKilledGameGoesOnFromItsLastSavedFrame) {
  for (int round = 0; round < 100; ++round) {
    // The file is not renewed between rounds, so each game goes on from what the killed one left.
    // The last argument differs in each round: 13 gives 4927 and 14 gives 306.
    const int frame = KillWhileWriting([&](int pipe) { PlayUntilKilled(file, pipe); }, 2, round * 379 % 5000).value();

    Preferences::Get().Open(file);
    const PlayerRuntimeData data = PlayerPrefsDataLayer::LoadPlayerData();
    Preferences::Get().Flush();  // The next game must not find anything pending here.
    // After telling 7 the child may have stored 8 and been killed before it could tell, so both
    // numbers are right.
    ASSERT_TRUE(data.gem == frame || data.gem == frame + 1) << data.gem << " instead of " << frame;
    ASSERT_EQ(data.maxEndlessIndex, data.gem) << "a mixture";
    ASSERT_EQ(*data.cardsDict.Find(CardId::FrdNerd), data.gem);
    ASSERT_EQ(data.dtavDict.Find(DateTimeAndValueEnum::tcu_tries)->value, data.gem);
    ASSERT_EQ(data.decksList.size(), 8u) << "a new player";
  }
  // warnings[0] is evaluated only when the check fails, so an empty list does no harm.
  EXPECT_TRUE(warnings.empty()) << warnings[0];
}
