#include "devtools/online/google_musts_test.h"

#include <nlohmann/json.hpp>

#include "devtools/online/reports.h"
#include "engine/base/log.h"
#include "online/account/google_musts.h"
#include "online/account/google_musts_firebase_login.h"
#include "online/account/google_musts_login.h"
#include "online/cloud/firebase_db.h"

namespace devtools {

void GoogleMustsTest::LoginAnon() { GoogleMusts::FirebaseLogin().SignInAnonymously(); }

void GoogleMustsTest::TestCloudFunction() {
  FirebaseDB::Instance()->CallFunction("debug-ping", nullptr, [](const FirebaseResponse& response) {
    LogInfo(response.error.empty() ? "Okay." : "Error: " + response.error);
  });
}

void GoogleMustsTest::ToggleFB() { ShowOnScreen("Facebook not enabled."); }

void GoogleMustsTest::ToggleGPGS() {
  if (GoogleMusts::FirebaseLogin().IsLinkedWith(GoogleMustsAuthProvider::ProviderId::PlayGames)) {
    GoogleMusts::Login().UnlinkGPGS(FlagOnScreen("GPGS: "));
  } else {
    GoogleMusts::Login().LinkGPGS(FlagOnScreen("GPGS: "));
  }
}

void GoogleMustsTest::SignInGPGS() { GoogleMusts::Login().SignInGPGS(FlagOnScreen("GPGS SignIn: ")); }

}  // namespace devtools
