#include <SQLiteCpp/SQLiteCpp.h>
#include <gmock/gmock.h>

#include <fstream>

#include "artifacts/artifact_controller.h"
#include "data/cloud/cloud_record.h"
#include "data/player_name.h"
#include "engine/base/log.h"
#include "meta/chests/battle_chest_controller.h"
#include "meta/missions/daily_mission_controller.h"
#include "online/account/google_musts_debugging.h"
#include "online/account/google_musts_login.h"
#include "online/account/google_musts_starter.h"
#include "online/account/player_sync_ui.h"
#include "online/account/replace_question.h"
#include "online/account/sign_in_service.h"
#include "records/ids/card_ids.h"
#include "research/tap_challenge_upgrade_controller.h"
#include "support/online_game.h"

namespace {

namespace fs = std::filesystem;
using testing::HasSubstr, testing::Not;

class Accounts : public OnlineGame {
 protected:
  // Returns what was uploaded.
  std::string SaveLinkAndLogOut() {
    Press("profile");
    Press("Account/save");
    const std::string uploaded = Record();
    Press("Account/link");
    Press("Account/logout");
    EXPECT_TRUE(Sees("Account/logout_linked"));
    Press("Account/logout_anyway");
    Run(3);
    return uploaded;
  }
  static void LogIn() {
    Press("Account/login");
    Press("Account/replace");
  }
  static std::string Record() { return ToFunctionData(Player().Data(), ""); }
};

TEST_F(Accounts, WhoNeverAsksForOneHasNoDatabase) {
  Press("Inbox");
  Run(30);
  EXPECT_FALSE(fs::exists(DatabaseFile()));
}

TEST_F(Accounts, LoggingInRestoresTheUploadAndKeepsWhatItReplaces) {
  const std::string name = "Rob'); DROP TABLE players;-- \"*\" <color=#FF0000>" + std::string(10'000, 'x');
  Player().SetPlayerName(name);
  std::string log;
  Label& screenLog = app.world.KeptRoot().AddChild().Add<Label>();
  screenLog.node.Hide();
  GoogleMusts::Debugging().txtLog = screenLog;
  SetLogListener([&log](LogLevel, const std::string& line) { log += line; });

  const std::string uploaded = SaveLinkAndLogOut();
  const std::string code = Player().Data().recoveryCode;
  const int gems = Player().Data().gem;
  Player().AddToGem(777);
  Player().AddCard(CardId::EggyPtah, 1);
  Player().SetRecoveryCode("other");
  Press("profile");
  LogIn();
  SetLogListener({});

  EXPECT_EQ(Record(), uploaded);
  EXPECT_EQ(Player().Data().playerName, name);
  EXPECT_EQ(Player().Data().recoveryCode, code);
  EXPECT_THAT(log + screenLog.Text(), Not(HasSubstr(code)));
  EXPECT_THAT(screenLog.Text(), HasSubstr("User signed in successfully"));
  EXPECT_THAT(ShownPlayerName(name), Not(HasSubstr("<color")));
  EXPECT_LT(ShownPlayerName(name).size(), 100u);
  const fs::directory_iterator files(device::DataFolder());
  EXPECT_TRUE(std::any_of(begin(files), end(files), [](const auto& file) {
    return file.path().string().find("before-restore") != std::string::npos;
  }));

  const std::string id = Account().FirebaseUserId();
  game.RestartAfterPowerCut(SceneId::Deck);
  EXPECT_EQ(Player().Data().gem, gems);
  EXPECT_EQ(Account().FirebaseUserId(), id) << "he stays signed in";
}

TEST_F(Accounts, TheGameGoesOnFromARestoredRecordAndSavesIt) {
  constexpr auto Topic = TapChallengeUpgradeType::AddTapDamage;
  ArtifactController& artifacts = *ArtifactController::Instance();
  BattleChestController& chests = *BattleChestController::Instance();
  const ArtifactId artifact = artifacts.ArtifactsList().at(0);
  const auto playOn = [&](int levels) {
    artifacts.AddArtifact(artifact, artifacts.GetArtifactLevel(artifact) + levels);
    Research().UpUpgrade(Topic, levels);
    DailyMissionController::Instance()->DailyMissionRuntimes().at(0)->index += levels;
    chests.Chest(0).rerolledCount += levels;
    chests.RerollBattleChestAtIndex(0, BattleChestId::Common);
  };
  const auto recorded = [&] {
    const PlayerRuntimeData& data = Player().Data();
    return std::vector{*data.artifactsDict.Find(artifact), *data.tcuDict.Find(Topic),
                       data.battleChest.at(0).rerolledCount, static_cast<int>(data.dailyMission.at(0)->index)};
  };
  Research().UnlockUpgrade(Topic, 3);
  std::vector<int> expected = recorded();
  SaveLinkAndLogOut();
  playOn(5);
  Press("profile");
  LogIn();
  Run(3);

  playOn(1);
  for (int& value : expected) ++value;
  game.Restart();
  EXPECT_EQ(recorded(), expected);
}

TEST_F(Accounts, ALoginThatAPowerCutEndsIsTakenBack) {
  SaveLinkAndLogOut();
  const int copied = Player().Data().gem;
  Player().AddToGem(777);
  Press("profile");
  Press("Account/login");
  fs::create_directories(device::DataFolder() / "preferences.new.txt" / "in the way");
  Press("Account/replace");
  EXPECT_EQ(Player().Data().gem, copied) << "but it never reaches the disk";
  game.RestartAfterPowerCut(SceneId::Deck);
  EXPECT_EQ(Player().Data().gem, copied + 777);
  EXPECT_FALSE(Account().FirebaseUserExist()) << "his next save would overwrite the copy";
}

TEST_F(Accounts, ABetterCopyIsNotReplacedUnasked) {
  SignUp();
  const int best = Player().Data().maxEndlessIndex;
  const auto copied = [this] { return Ask("player-getPlayerData")["data"]["staticInfo"]["maxEndlessIndex"]; };
  Player().SetMaxEndlessIndex(7);
  Press("profile");
  Press("Account/save");
  EXPECT_TRUE(Sees("Best stage 2*"));
  EXPECT_TRUE(Sees("Best stage 121*"));
  Press("Account/cancel");
  EXPECT_EQ(copied(), best);
  wire->instead = {{"player-getPlayerData", Faulted}};
  Press("Account/save");
  EXPECT_TRUE(Sees("Account/unreadable"));
  Press("Account/cancel");
  EXPECT_EQ(copied(), best);
  wire->instead.clear();

  Press("Account/restore");
  Press("Account/replace");
  Run(3);
  EXPECT_EQ(Player().Data().maxEndlessIndex, best);
  EXPECT_TRUE(Account().FirebaseUserExist());

  Player().SetMaxEndlessIndex(7);
  Press("profile");
  Press("Account/save");
  Press("Account/replace");
  EXPECT_EQ(copied(), 7);
}

TEST_F(Accounts, ACopyIsNotReplacedUnaskedWhileTheProgressMayLackSomething) {
  SignUp();
  const std::pair<const char*, std::function<void()>> cases[] = {
      {"Account/overwrite_warning",
       [] {
         const CardId lost = Player().cardsList.back();
         Player().AddCard(lost, -Player().CardOwnCount(lost));
       }},
      {"Account/overwrite_damaged", [] { Preferences::Get().SetText("gem_count", "edited"); }},
  };
  for (const auto& [question, lose] : cases) {
    SCOPED_TRACE(question);
    lose();
    for (const char* answer : {"Account/cancel", "Account/replace"}) {
      game.Restart(SceneId::Deck);
      Run(1);
      if (Sees("Damaged save")) Press("OK");
      Run(1);
      Press("profile");
      Press("Account/save");
      EXPECT_TRUE(Sees(question));
      Press(answer);
    }
    Press("Account/save");
    EXPECT_FALSE(Sees(question)) << "they are the same now";
  }
}

TEST_F(Accounts, HigherLevelsAreMore) {
  const PlayerRuntimeData& progress = Player().Data();
  const std::pair<const char*, std::function<void(PlayerRuntimeData&)>> cases[] = {
      {"a card's", [](auto& copy) { copy.cardUpgradePointDict[CardId::EggyPtah].level += 1; }},
      {"an artifact's", [](auto& copy) { copy.artifactsDict.begin()->second += 1; }},
      {"a topic's", [](auto& copy) { copy.tcuDict.begin()->second += 1; }},
  };
  for (const auto& [name, raise] : cases) {
    SCOPED_TRACE(name);
    PlayerRuntimeData copy = progress;
    EXPECT_FALSE(HoldsMore(copy, progress));
    raise(copy);
    EXPECT_TRUE(HoldsMore(copy, progress));
    EXPECT_FALSE(HoldsMore(progress, copy));
  }
}

TEST_F(Accounts, WhoWasNotRecognisedAtTheStartKeepsHisAccount) {
  SignUp();
  const std::string id = Account().FirebaseUserId();
  const int best = Player().Data().maxEndlessIndex;
  for (const char* button : {"Account/save", "Account/login"}) {
    SCOPED_TRACE(button);
    {
      SQLite::Database other(DatabaseFile().string(), SQLite::OPEN_READWRITE);
      other.exec("BEGIN EXCLUSIVE");
      game.Restart(SceneId::Deck);
      ASSERT_FALSE(Account().FirebaseUserExist());
      Press("profile");
      Press("Account/login");
      ExpectMessage("Account/login_failed");
    }
    wire->backend = FirebaseDB::Instance()->functions;
    Player().SetMaxEndlessIndex(7);
    Press(button);
    Press("Account/cancel");
    EXPECT_EQ(Account().FirebaseUserId(), id);
    EXPECT_EQ(Ask("player-getPlayerData")["data"]["staticInfo"]["maxEndlessIndex"], best);
  }
}

TEST_F(Accounts, TheDialogShowsTheNameThatIsStored) {
  const auto type = [](const std::string& name) {
    World::Get().SceneRoot().GetInChildren<PlayerSyncUI>()->inpfPlayerName->SetText(name);
  };
  Player().SetPlayerName("Ada");
  Press("profile");
  type("Bob");
  Press(Key::Escape);
  Press("profile");
  EXPECT_TRUE(Sees("Ada")) << "Bob was never saved";
  Press("text field");
  type("Eve");
  Press(Key::Enter);
  EXPECT_EQ(Player().Data().playerName, "Eve");
  type("");
  Press("Account/save");
  EXPECT_TRUE(Sees("Eve")) << "nobody is nameless";
}

TEST_F(Accounts, AFailedLoginChangesNeitherTheProgressNorTheCopy) {
  SaveLinkAndLogOut();
  const int uploadedGems = Player().Data().gem;
  Player().AddToGem(777);
  Press("profile");
  const struct {
    const char* function;
    FirebaseResponse answer;
    const char* message;
  } cases[] = {
      {"player-playerExist", Faulted, "Account/login_failed"},
      {"player-playerExist", Answer(R"({"data": {"exists": "false"}})"), "Account/login_failed"},
      {"player-getPlayerData", Cancelled, "Account/restore_failed"},
      {"player-getPlayerData", Answer(R"({"data": {"cardList": null}})"), "Account/restore_failed"},
  };
  for (const auto& c : cases) {
    SCOPED_TRACE(c.function);
    wire->instead = {{c.function, c.answer}};
    Press("Account/login");
    ExpectMessage(c.message);
    EXPECT_EQ(Player().Data().gem, uploadedGems + 777);
    EXPECT_FALSE(Account().FirebaseUserExist()) << "his next save would overwrite the copy";
  }
  wire->instead.clear();
  LogIn();
  EXPECT_EQ(Player().Data().gem, uploadedGems);
}

TEST_F(Accounts, ARecordThatComesAfterItsSceneReplacesNothing) {
  SaveLinkAndLogOut();
  Player().AddCard(CardId::EggyPtah, 1);
  wire->slow = "player-getPlayerData";
  Press("profile");
  Press("Account/login");
  game.Enter(SceneId::Title);
  wire->Release();
  Run(1);
  EXPECT_EQ(Player().CardOwnCount(CardId::EggyPtah), 1);
  EXPECT_FALSE(Account().FirebaseUserExist());
}

TEST_F(Accounts, TheFirstLoginOnAComputerUploadsAsAGuest) {
  Player().SetPlayerName("Ada");
  const int gems = Player().Data().gem;
  Press("profile");
  wire->instead = {{"player-setPlayerData", Faulted}};
  Press("Account/login");
  ExpectMessage("Account/login_failed");
  EXPECT_EQ(Player().Data().playerName, "Ada");
  EXPECT_EQ(Player().Data().recoveryCode, "N/A");
  wire->instead.clear();
  Press("Account/login");  // The account that the first try has left is empty, and must not be restored.
  Run(3);
  EXPECT_EQ(Player().Data().playerName, "guest");
  EXPECT_EQ(Ask("player-getPlayerData")["data"]["staticInfo"]["gem"], gems);
}

TEST_F(Accounts, AFailedCreationLeavesEverythingAsItWas) {
  Press("profile");
  wire->instead = {{"player-createDefaultPlayer", Faulted}};
  Press("Account/save");
  ExpectMessage("Account/save_failed");
  EXPECT_THAT(wire->calls, Not(testing::Contains("player-setPlayerData")));
  EXPECT_FALSE(Account().FirebaseUserExist());
  wire->instead.clear();
  Press("Account/save");
  EXPECT_TRUE(Sees(Player().Data().recoveryCode));
  EXPECT_THAT(Player().Data().recoveryCode, testing::StartsWith("PICNIC-"));
}

TEST_F(Accounts, WhoseFirstCopyFailedAfterTheSignInStillGetsHisCode) {
  Press("profile");
  wire->instead = {{"player-playerExist", Faulted}};
  Press("Account/save");
  ExpectMessage("Account/save_failed");
  wire->instead.clear();
  Press("Account/save");
  EXPECT_TRUE(Sees("PICNIC-*"));
}

TEST_F(Accounts, ALockedOrDamagedDatabaseIsTold) {
  SignUp();
  const int gems = Player().Data().gem;
  Player().AddToGem(1);
  Press("profile");
  {
    SQLite::Database other(DatabaseFile().string(), SQLite::OPEN_READWRITE);
    other.exec("BEGIN EXCLUSIVE");
    Press("Account/save");
    ExpectMessage("Account/save_failed");
  }
  EXPECT_EQ(Ask("player-getPlayerData")["data"]["staticInfo"]["gem"], gems);

  std::ofstream(DatabaseFile()) << std::string(5000, '?');
  Press("Account/link");
  ExpectMessage("Account/link_failed");
  Press(Key::Escape);
  Press("Inbox");
  ExpectMessage("Inbox/list_failed");
  game.Restart(SceneId::Deck);
  EXPECT_TRUE(GoogleMusts::Starter().Initialized()) << "the title waits for it";
  EXPECT_FALSE(Account().FirebaseReady());
  const std::pair<const char*, const char*> screens[] = {{"Inbox", "Inbox/list_failed"},
                                                         {"Arena", "Arena/check_failed"}};
  for (const auto& [screen, message] : screens) {
    Press(screen);
    EXPECT_FALSE(Sees("Online/no_account")) << "he has one";
    ExpectMessage(message);
    Press(Key::Escape);
  }
}

TEST_F(Accounts, TheInboxFindsWhoWasNotRecognisedAtTheStart) {
  SignUp();
  {
    SQLite::Database other(DatabaseFile().string(), SQLite::OPEN_READWRITE);
    other.exec("BEGIN EXCLUSIVE");
    game.Restart(SceneId::Deck);
  }
  ASSERT_FALSE(Account().FirebaseUserExist());
  Press("Inbox");
  EXPECT_TRUE(Account().FirebaseUserExist());
  EXPECT_FALSE(Sees("Online/no_account"));
}

TEST_F(Accounts, AComputerIsLinkedToOneAccountAtATime) {
  SaveLinkAndLogOut();
  Press("profile");
  Press("Account/save");
  Press("Account/link");
  ExpectMessage("Account/link_failed");
  Press("Account/logout");
  Press("Account/logout_anyway");
  Run(3);
  Press("profile");
  LogIn();
  Run(3);
  Press("profile");
  Press("Account/linked");
  EXPECT_TRUE(Sees("Account/link"));
}

// Has a user, and gives up every call.
struct GivingUp : SignInService {
  static std::future<FirebaseResponse> Dropped() { return std::promise<FirebaseResponse>().get_future(); }
  std::future<FirebaseResponse> CheckAvailable() override { return Dropped(); }
  std::optional<SignedInUser> CurrentUser() const override { return SignedInUser{"id"}; }
  std::future<FirebaseResponse> SignInAnonymously() override { return Dropped(); }
  std::future<FirebaseResponse> SignInWithCredential(const Credential&) override { return Dropped(); }
  void SignOut() override {}
  std::future<FirebaseResponse> LinkWithCredential(const Credential&, const std::string&) override { return Dropped(); }
  std::future<FirebaseResponse> UnlinkProvider(const std::string&) override { return Dropped(); }
};

TEST_F(Accounts, WhatIsNotDoneIsAnsweredWithFalse) {
  std::vector<bool> answers;
  const auto note = [&answers](bool success) { answers.push_back(success); };
  GoogleMusts::Login().LinkGPGS(note);  // Without a user.
  GoogleMusts::Login().UnlinkGPGS(note);
  Run(0.2f);
  Account().firebaseAuth = std::make_shared<GivingUp>();
  GoogleMusts::Login().LinkGPGS(note);
  GoogleMusts::Login().UnlinkGPGS(note);
  GoogleMusts::Login().SignInGPGS(note);  // Somebody is signed in already.
  Run(0.2f);
  EXPECT_EQ(answers, std::vector<bool>(5, false));
}

}  // namespace
