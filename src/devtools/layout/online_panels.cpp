/*
 * Binds the panels for accounts, cloud calls, ads and analytics to their test components. The
 * cloud and sign-in panels show what the online services report through GoogleMusts::Debugging(),
 * a shared object that holds one label for its log, so the panel built last receives the lines.
 * Text fields of the cloud panel are given to its component, while answers about the inbox come
 * back through a callback.
 */
#include "devtools/layout/desk.h"
#include "devtools/layout/panels.h"
#include "devtools/online/ads_test.h"
#include "devtools/online/analytix_test.h"
#include "devtools/online/google_musts_test.h"
#include "devtools/online/skorvin_funcs_test.h"
#include "online/account/google_musts.h"
#include "online/account/google_musts_debugging.h"
#include "online/account/google_musts_login.h"
#include "scenes/parts/dialogs.h"
#include "scenes/parts/text.h"

namespace devtools {

namespace {

// Sets the label first, so that ClearLog works on the new one. A width of 520 ends at 768 and
// leaves room for the gift list at 776; one of 812 reaches 1060.
void AddOnlineLog(Desk& desk, float width) {
  GoogleMusts::Debugging().txtLog = desk.Output("Online services", {248, 188, width, 440});
  GoogleMusts::Debugging().ClearLog();
}

// An empty inbox gives an empty text, which wipes the list shown before.
std::string ListGifts(const InboxFunctionData& inbox) {
  std::string lines;
  for (const InboxRuntime& gift : inbox.runtimes) lines += gift.pushid + (gift.claimed ? " (claimed)\n" : "\n");
  return lines;
}

}  // namespace

void AddCloudPanel(Desk& desk) {
  AddOnlineLog(desk, 520);
  auto& panel = desk.node.Add<SkorvinFuncsTest>();
  Label& gifts = desk.Output("Gift ids", {776, 188, 284, 440});
  panel.InboxReceived.Add([&gifts](const InboxFunctionData& inbox) { gifts.SetText(ListGifts(inbox)); });

  const GoogleMusts& account = *GoogleMusts::Instance();
  panel.inpfPlayerName = desk.Field("Player name", "Tester");
  // Read once, while the panel is built: nothing here updates the field after a later sign-in, and
  // without a user it starts as test-player.
  panel.inpfPlayerId = desk.Field("Player id", account.FirebaseUserExist() ? account.FirebaseUserId() : "test-player");
  desk.Button("Create the player", Bind(panel, &SkorvinFuncsTest::CreateDefaultPlayer));
  desk.Button("Does the player exist?", Bind(panel, &SkorvinFuncsTest::PlayerExist));
  desk.Button("Upload the record", Bind(panel, &SkorvinFuncsTest::SyncPlayerData));
  desk.Button("Download and replace", Bind(panel, &SkorvinFuncsTest::GetPlayerData));
  desk.Button("Upload skill points", Bind(panel, &SkorvinFuncsTest::UpdateCardUpgradePoint));
  desk.Button("In this season?", Bind(panel, &SkorvinFuncsTest::IsWithinCurrentSeason));
  desk.Button("List the inbox", Bind(panel, &SkorvinFuncsTest::GetInboxAll));
  panel.inpfGeneralUse = desk.Field("Gift id", "welcome");
  desk.Button("Claim that gift", Bind(panel, &SkorvinFuncsTest::ClaimInboxAt));
  desk.Button("Sign in: games account", Bind(panel, &SkorvinFuncsTest::SignInGPGS));
  desk.Button("Sign in: social account", Bind(panel, &SkorvinFuncsTest::SignInFB));
}

void AddSignInPanel(Desk& desk) {
  AddOnlineLog(desk, 812);
  auto& panel = desk.node.Add<GoogleMustsTest>();
  desk.Button("Sign in as a guest", Bind(panel, &GoogleMustsTest::LoginAnon));
  desk.Button("Sign in: games account", Bind(panel, &GoogleMustsTest::SignInGPGS));
  desk.Button("Sign in: social account", Bind(panel, &GoogleMustsTest::SignInFB));
  desk.Button("(Un)link games account", Bind(panel, &GoogleMustsTest::ToggleGPGS));
  desk.Button("(Un)link social account", Bind(panel, &GoogleMustsTest::ToggleFB));
  // Goes straight to the login object, not through the panel.
  desk.Button("Sign out", Bind(GoogleMusts::Login(), &GoogleMustsLogin::SignOut));
  desk.Button("Ping the backend", Bind(panel, &GoogleMustsTest::TestCloudFunction));
}

void AddAdsPanel(Desk& desk) {
  // Added to the scene, not to the desk. txtSources has to be set before the first update, which
  // reads it.
  auto [suite, box] =
      parts::AddDialog<MediationTestSuite>(desk.scene, {.title = parts::Fixed("Ad sources"), .size = {420, 220}});
  suite.txtSources =
      parts::Text(box, {.at = {40, 100}, .size = {340, 90}, .text = parts::Fixed(""), .style = parts::Reading()});
  auto& panel = desk.node.Add<AdsTest>(suite);
  desk.Button("Rewarded clip", Bind(panel, &AdsTest::TestRewardedVideo));
  desk.Button("Interstitial", Bind(panel, &AdsTest::TestInterstitial));
  desk.Button("Check the sources", Bind(panel, &AdsTest::ShowMediationTestSuite));
  desk.Note("After a clip, the next one takes half a minute.", 2);
}

void AddAnalyticsPanel(Desk& desk) {
  // The component also listens for events, so the log shows the one that it sends.
  desk.Button("Send an event", Bind(desk.node.Add<AnalytixTest>(), &AnalytixTest::TestGoAnalytix));
}

}  // namespace devtools
