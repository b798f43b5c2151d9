#include "devtools/online/skorvin_funcs_test.h"

#include <nlohmann/json.hpp>

#include "data/cloud/cloud_record.h"
#include "data/player.h"
#include "devtools/online/reports.h"
#include "engine/base/log.h"
#include "online/account/google_musts.h"
#include "online/account/google_musts_login.h"
#include "online/cloud/callable_response.h"
#include "online/cloud/firebase_db.h"
#include "online/cloud/skorvin_funcs.h"

namespace devtools {

namespace {

// Returns why it could not; nothing when the record is the player's now.
std::string InstallRecord(const FirebaseResponse& response) try {
  if (!response.error.empty()) return response.error;
  const CallableResponse answer(response.response);
  if (!answer.Error().empty()) return answer.Error();
  std::optional<PlayerRuntimeData> record = FromFunctionData(cloud::Dump(answer.Data()));
  if (!record) return "The answer holds no record.";
  return Player().SetRuntimeData(std::move(*record)) ? "" : "No copy of the present record could be kept, so it stays.";
} catch (const std::runtime_error& trouble) {
  return trouble.what();
}

}  // namespace

void SkorvinFuncsTest::CreateDefaultPlayer() {
  SkorvinFuncs::CreateDefaultPlayer(inpfPlayerName->Text(), PlayerId(), [](bool success, const std::string& code) {
    // The code opens the account: a log only tells that there is one.
    ShowOnScreen("Creation: " + FlagText(success) + " RecCode: " + (code.empty() ? "" : "(hidden)"));
  });
}

void SkorvinFuncsTest::PlayerExist() {
  SkorvinFuncs::PlayerExists(PlayerId(), [](bool, bool exists) { ShowOnScreen("Exist: " + FlagText(exists)); });
}

void SkorvinFuncsTest::SyncPlayerData() {
  SkorvinFuncs::SetPlayerData(PlayerId(), Player().Data(), FlagOnScreen("Sync: "));
}

void SkorvinFuncsTest::GetPlayerData() {
  FirebaseDB::Instance()->CallFunction("player-getPlayerData", {{"playerid", PlayerId()}},
                                       [](const FirebaseResponse& response) {
                                         if (const std::string error = InstallRecord(response); !error.empty())
                                           ShowOnScreen(error);
                                       });
}

void SkorvinFuncsTest::GetInboxAll() {
  SkorvinFuncs::GetInboxList(PlayerId(), Bind(*this, &SkorvinFuncsTest::OnInboxList));
}

void SkorvinFuncsTest::OnInboxList(bool success, const InboxFunctionData& inbox) {
  ShowOnScreen("Success: " + FlagText(success));
  currentInboxFunctionData = inbox;
  InboxReceived.Raise(currentInboxFunctionData);
}

void SkorvinFuncsTest::ClaimInboxAt() {
  SkorvinFuncs::ClaimInboxAt(PlayerId(), inpfGeneralUse->Text(), [](bool, FunctionResponse::ClaimInboxResult result) {
    LogInfo("Result: " + ToName(result));
  });
}

void SkorvinFuncsTest::UpdateCardUpgradePoint() {
  SkorvinFuncs::UpdateCardUpgradePoint(PlayerId(), Player().Data().cardUpgradePointDict, FlagInLog("Success: "));
}

void SkorvinFuncsTest::IsWithinCurrentSeason() {
  SkorvinFuncs::IsWithinCurrentSeason(PlayerId(), [](bool success, bool exists) {
    LogInfo("success: " + FlagText(success));
    LogInfo("exist: " + FlagText(exists));
  });
}

void SkorvinFuncsTest::SignInGPGS() { GoogleMusts::Login().SignInGPGS(FlagInLog("GPGS: ")); }

void SkorvinFuncsTest::SignInFB() { GoogleMusts::Login().SignInFacebook(FlagInLog("Facebook: ")); }

}  // namespace devtools
