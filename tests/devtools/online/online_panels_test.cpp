#include "online/account/google_musts.h"
#include "online/account/google_musts_debugging.h"
#include "online/account/google_musts_firebase_login.h"
#include "support/dev_panel.h"

using testing::Contains, testing::ElementsAre, testing::HasSubstr, testing::StartsWith;

namespace {

class OnlinePanel : public DevPanel {
 protected:
  // What the sign-in module's log says to it.
  static std::string ShownBy(std::string_view button) {
    GoogleMusts::Debugging().ClearLog();
    Press(button);
    return GoogleMusts::Debugging().txtLog->Text();
  }
  static GoogleMusts& Account() { return *GoogleMusts::Instance(); }
  static bool IsLinked() {
    return GoogleMusts::FirebaseLogin().IsLinkedWith(GoogleMustsAuthProvider::ProviderId::PlayGames);
  }
};

TEST_F(OnlinePanel, ARecordGoesToTheBackendAndComesBack) {
  Open("cloud");
  EXPECT_EQ(ShownBy("Does the player exist?"), "Exist: False\n\n");
  EXPECT_EQ(ShownBy("Create the player"), "Creation: True RecCode: (hidden)\n\n");
  EXPECT_EQ(ShownBy("Upload the record"), "Sync: True\n\n");
  EXPECT_EQ(ShownBy("Does the player exist?"), "Exist: True\n\n");
  const int uploaded = Player().Data().gem;
  Player().AddToGem(77);
  EXPECT_EQ(ShownBy("Download and replace"), "");
  EXPECT_EQ(Player().Data().gem, uploaded);

  EXPECT_THAT(LoggedBy("Upload skill points"), Contains("Success: True"));
  EXPECT_THAT(LoggedBy("In this season?"), testing::IsSupersetOf({"success: True", "exist: False"}));
  EXPECT_EQ(ShownBy("List the inbox"), "Success: True\n\n");
  EXPECT_TRUE(Sees("*housewarming*"));
  EXPECT_THAT(LoggedBy("Claim that gift"), Contains("Result: ClaimSuccess"));
  EXPECT_THAT(LoggedBy("Claim that gift"), Contains("Result: AlreadyClaimed"));

  EXPECT_THAT(LoggedBy("Sign in: social account"), ElementsAre("Facebook: False"));
  EXPECT_THAT(LoggedBy("Sign in: games account"), Contains("GPGS: True"));
  EXPECT_TRUE(Account().FirebaseUserExist());

  SetLogListener({});  // This call fails, and says so.
  Player().AddToGem(77);
  Fill("Player id", "nobody");
  EXPECT_NE(ShownBy("Download and replace"), "");
  EXPECT_EQ(Player().Data().gem, uploaded + 77);
}

TEST_F(OnlinePanel, AGuestLinksComesBackAndUnlinks) {
  Open("sign-in");
  EXPECT_THAT(ShownBy("(Un)link games account"), HasSubstr("There is no firebase current user."));
  Press("Sign in as a guest");
  const std::string guest = Account().FirebaseUserId();
  ASSERT_NE(guest, "");
  EXPECT_THAT(ShownBy("(Un)link games account"), HasSubstr("GPGS: True"));
  EXPECT_TRUE(IsLinked());
  Press("Sign out");
  EXPECT_FALSE(Account().FirebaseUserExist());
  EXPECT_THAT(ShownBy("Sign in: games account"), HasSubstr("GPGS SignIn: True"));
  EXPECT_EQ(Account().FirebaseUserId(), guest);
  Press("(Un)link games account");
  EXPECT_FALSE(IsLinked());

  EXPECT_EQ(ShownBy("(Un)link social account"), "Facebook not enabled.\n\n");
  EXPECT_EQ(ShownBy("Sign in: social account"), "");
  EXPECT_THAT(LoggedBy("Ping the backend"), Contains("Okay."));
}

TEST_F(OnlinePanel, BothManagersShowAClip) {
  Open("ads");
  Press("Check the sources");
  EXPECT_TRUE(Sees("Rewarded clip: ready*"));
  Press(Key::Escape);
  Press("Rewarded clip");
  Run(6);
  EXPECT_THAT(logged, testing::IsSupersetOf({"Log: Start Ads", "Log: ShowResult.Finished"}));
  Press("Interstitial");
  Run(40);
  EXPECT_THAT(logged, Contains("Interstitial done: Finished"));
}

TEST_F(OnlinePanel, TheEventIsSentEvenWithoutTheServices) {
  Open("analytics");
  Account().SetFirebaseReady(false);
  EXPECT_THAT(LoggedBy("Send an event"), ElementsAre(StartsWith("Event select_content: card_in_deck = Frd")));
}

}  // namespace
