/*
 * Follows gifts from the backend's list to the player's gems, with answers that are late, lost,
 * refused or malformed. A test presses through the inbox screen while wire decides what the client
 * hears: slow holds back the answer of one function until Release, instead replaces it, and calls
 * records what was asked. Ask goes past the screen and so can strike off a gift without its
 * knowledge. Payment is checked as gems plus exactly one WelcomeGems, so a gift paid twice is
 * caught as well.
 */
#include <gmock/gmock.h>

#include "online/account/google_musts_login.h"
#include "online/backend/backend_content.h"
#include "online/inbox/inbox_ui.h"
#include "research/challenges/tap_challenge_milestone_controller.h"
#include "support/online_game.h"

namespace {

using namespace std::chrono_literals;

constexpr const char* ClaimWelcome = "Claim #3";  // The oldest stands last.

class Inbox : public OnlineGame {
 protected:
  Inbox() { SignUp(); }
  static int WelcomeGems() { return ReadBackendContent().welcomeGifts.at(0).values.at(0); }
  int Unclaimed() { return Ask("inbox-getUnclaimedCount")["data"]["count"]; }

  // Members are set before the constructor's body runs, so this is the amount before SignUp.
  const int gems = Player().Data().gem;
};

TEST_F(Inbox, AGiftIsPaidOnceWhicheverAccountAsks) {
  Press("Inbox");
  Press(ClaimWelcome);
  EXPECT_TRUE(Sees("Inbox Reward"));
  EXPECT_EQ(Ask("inbox-claimInboxAt", {{"pushid", "welcome"}})["data"]["resultCode"], 2);
  // The whole text is taken as an id, and no gift has it: code 3, where the struck-off gift above
  // gives 2.
  EXPECT_EQ(Ask("inbox-claimInboxAt", {{"pushid", "' OR 1=1 --"}})["data"]["resultCode"], 3);
  game.RestartAfterPowerCut(SceneId::Deck);
  EXPECT_EQ(Player().Data().gem, gems + WelcomeGems());

  wire->backend = FirebaseDB::Instance()->functions;
  GoogleMusts::Login().SignOut();
  SignUp();
  EXPECT_EQ(Unclaimed(), 2);
}

TEST_F(Inbox, EachNewWeekBringsOneGift) {
  EXPECT_EQ(Unclaimed(), 3);
  game.MoveClock(4 * 24h);
  EXPECT_EQ(Unclaimed(), 3) << "Sunday";
  game.MoveClock(24h);
  EXPECT_EQ(Unclaimed(), 4) << "Monday";
  // Three weeks back and one forward leave the clock two weeks short of the Monday above, yet the
  // step forward brings a gift: a new week need not lie beyond the latest date seen.
  game.MoveClock(-21 * 24h);
  EXPECT_EQ(Unclaimed(), 4) << "the clock was turned back";
  game.MoveClock(7 * 24h);
  EXPECT_EQ(Unclaimed(), 5) << "the next real week";
}

TEST_F(Inbox, TheWayHomeFromTheRunIsMarkedWhileAGiftALevelOrAScoreRewardWaits) {
  const auto isMarked = [] { return std::ranges::count(robot::FindControl("house")->names, "!") > 0; };
  const auto isMarkedInRun = [this, isMarked] {
    game.Enter(SceneId::Endless);
    Run(1);
    return isMarked();
  };
  EXPECT_TRUE(isMarkedInRun());
  const CloudValue gifts = Ask("inbox-getInboxAll")["data"];
  for (const auto& gift : gifts.items()) Ask("inbox-claimInboxAt", {{"pushid", gift.key()}});
  ASSERT_EQ(Unclaimed(), 0);
  PlayerNumbers& owned = Player().Data();
  // Without books no card can be raised, which removes the last reason for the mark.
  owned.bookNeutral = owned.bookEpic = owned.bookLegendary = 0;
  EXPECT_FALSE(isMarkedInRun());
  Player().AddToBookNeutral(1000);
  // No scene change in between: the mark has to follow the books while the run is shown.
  EXPECT_TRUE(isMarked()) << "enough for a card's next level";
  Player().AddToBookNeutral(-1000);
  EXPECT_FALSE(isMarked());
  // Reaching the first target exactly is enough.
  Player().Data().careerStatsData.highestTapChallengeScore = SO_TCUMilestoneStaticData::Get().data[0].targetDamage;
  EXPECT_TRUE(isMarkedInRun());
}

TEST_F(Inbox, AClaimThatIsAnsweredInAnotherSceneIsPaid) {
  Press("Inbox");
  wire->slow = "inbox-claimInboxAt";
  Press(ClaimWelcome);
  EXPECT_THROW(Press(ClaimWelcome), std::runtime_error) << "blocked meanwhile";
  game.Enter(SceneId::Title);
  wire->Release();
  Run(1);
  EXPECT_EQ(Player().Data().gem, gems + WelcomeGems());
  Press("Start");
}

TEST_F(Inbox, AClaimWhoseAnswerNeverCameIsPaidOnceAtTheNextStart) {
  Press("Inbox");
  wire->slow = "inbox-claimInboxAt";
  Press(ClaimWelcome);
  // The first start pays the open claim, the second shows that it is closed by then.
  for (int starts = 0; starts < 2; ++starts) {
    game.RestartAfterPowerCut(SceneId::Deck);
    Run(1);
    EXPECT_EQ(Player().Data().gem, gems + WelcomeGems());
  }
}

TEST_F(Inbox, AnOpenClaimIsPaidIntoARestoredRecord) {
  Press("Inbox");
  wire->slow = "inbox-claimInboxAt";
  Press(ClaimWelcome);
  ASSERT_TRUE(Player().SetRuntimeData(Player().Data()));
  Preferences::Get().Flush();
  game.RestartAfterPowerCut(SceneId::Deck);
  Run(1);
  EXPECT_EQ(Player().Data().gem, gems + WelcomeGems());
}

TEST_F(Inbox, AClaimWhoseAnswerIsLostIsPaidAlthoughAnotherFollows) {
  Press("Inbox");
  // The backend strikes the gift off, but its answer gets lost.
  Ask("inbox-claimInboxAt", {{"pushid", "welcome"}});
  wire->instead["inbox-claimInboxAt"] = Faulted;
  Press(ClaimWelcome);
  ExpectMessage("Unknown Error.");
  EXPECT_EQ(Player().Data().gem, gems);

  wire->instead.clear();
  Press("Claim #2");
  Run(1);
  EXPECT_EQ(Player().Data().gem, gems + WelcomeGems());
  // Of three gifts, welcome was struck off through Ask and the second by the press, so one is
  // left.
  EXPECT_EQ(Unclaimed(), 1);
}

TEST_F(Inbox, PressingAgainAfterALostAnswerPaysTheGiftAndClaimsItNoMore) {
  Press("Inbox");
  Ask("inbox-claimInboxAt", {{"pushid", "welcome"}});
  wire->instead["inbox-claimInboxAt"] = Faulted;
  Press(ClaimWelcome);
  ExpectMessage("Unknown Error.");
  wire->instead.clear();
  // The backend has already struck the gift off, but the claim is still open on this side, so it
  // is paid and not refused.
  Press(ClaimWelcome);
  EXPECT_TRUE(Sees("Inbox Reward"));
  EXPECT_FALSE(Sees("Inbox/already_claimed"));
  EXPECT_EQ(Player().Data().gem, gems + WelcomeGems());
}

TEST_F(Inbox, NoGiftIsStruckOffBeforeItsClaimIsSafe) {
  Press("Inbox");
  Preferences::Get().Flush();
  // A folder with something in it stands where the new preferences file must go, so the claim
  // cannot be saved and must not be sent.
  std::filesystem::create_directories(device::DataFolder() / "preferences.new.txt" / "in the way");
  Press(ClaimWelcome);
  EXPECT_EQ(Unclaimed(), 3);
  EXPECT_EQ(Player().Data().gem, gems);
  std::filesystem::remove_all(device::DataFolder() / "preferences.new.txt");
}

TEST_F(Inbox, ARefusedClaimIsToldAndPaysNothing) {
  Press("Inbox");
  const std::pair<FirebaseResponse, const char*> cases[] = {
      {Answer(R"({"status": "422", "data": {"resultCode": 2}})"), "Gift Already Claimed"},
      {Answer(R"({"status": "422", "data": {"resultCode": "3"}})"), "Gift Id Error."},
      {Faulted, "Unknown Error."},
  };
  for (const auto& [answer, message] : cases) {
    wire->instead["inbox-claimInboxAt"] = answer;
    Press(ClaimWelcome);
    ExpectMessage(message);
  }
  EXPECT_EQ(Player().Data().gem, gems);
}

TEST_F(Inbox, AGiftThatCannotBePaidIsNotClaimed) {
  // Missing, negative, too few or unknown values. The client must notice them before it sends a
  // claim, or the gift would be struck off unpaid.
  const std::pair<const char*, std::vector<std::string>> cases[] = {
      {"2", {}}, {"2", {"-5"}}, {"4", {"3"}}, {"4", {"88888", "1"}}, {"5", {"77777", "1"}}};
  CloudValue list = Ask("inbox-getInboxAll");
  for (const auto& [type, values] : cases) {
    list["data"]["welcome"].update({{"giftid", type}, {"giftvalues", values}});
    wire->instead["inbox-getInboxAll"] = Answer(list.dump());
    Press("Inbox");
    Press(ClaimWelcome);
    ExpectMessage("Inbox/broken_gift");
    Press(Key::Escape);
  }
  EXPECT_THAT(wire->calls, testing::Not(testing::Contains("inbox-claimInboxAt")));
}

TEST_F(Inbox, AListThatWasAskedForBeforeClosingIsDropped) {
  wire->slow = "inbox-getInboxAll";
  Press("Inbox");
  Press(Key::Escape);
  // The second list is empty and arrives first; the late first one, released below, must not
  // replace it.
  wire->instead["inbox-getInboxAll"] = Answer(R"({"status": "422", "data": {}})");
  Press("Inbox");
  wire->Release();
  Run(1);
  EXPECT_TRUE(Sees("Inbox/empty"));
  EXPECT_FALSE(Sees("InboxGift/welcome"));
}

TEST_F(Inbox, WithoutItsDatabaseItAsksNothing) {
  std::filesystem::remove(DatabaseFile());
  // A folder in place of the file keeps the database from being opened.
  std::filesystem::create_directory(DatabaseFile());
  wire->calls.clear();
  Press("Inbox");
  EXPECT_TRUE(Sees("Online/offline"));
  EXPECT_TRUE(wire->calls.empty());
}

}  // namespace
