#include "online/account/player_sync_controller.h"

#include "data/player.h"
#include "online/account/google_musts.h"
#include "online/account/google_musts_firebase_login.h"
#include "online/account/google_musts_login.h"
#include "online/cloud/skorvin_funcs.h"

namespace {

const std::string& UserId() { return GoogleMusts::Instance()->FirebaseUserId(); }

}  // namespace

void PlayerSyncController::Awake() {
  if (BecomeInstance(*this)) node.SurviveSceneChange();
}

void PlayerSyncController::CreateAnonymousUser(const std::string& playerName, Callback<bool> callback,
                                               CodeCallback recCodeCallback) {
  GoogleMusts::FirebaseLogin().SignInAnonymously([=, this](const FirebaseResponse& result) {
    if (result.error.empty()) return CreateNewUser(playerName, callback, recCodeCallback);
    callback(false);
    recCodeCallback({});
  });
}

void PlayerSyncController::CreateNewUser(const std::string& playerName, Callback<bool> callback,
                                         CodeCallback recCodeCallback) {
  SkorvinFuncs::CreateDefaultPlayer(playerName, UserId(), [=, this](bool isCreated, const std::string& code) {
    const auto finish = [=](bool isUploaded) {
      recCodeCallback(code);
      callback(isUploaded);
    };
    if (!isCreated) {
      GoogleMusts::Login().SignOut();
      return finish(false);
    }
    Player().SetRecoveryCode(code);
    Player().SetPlayerName(playerName);
    UpdatePlayerData(finish);
  });
}

void PlayerSyncController::UpdatePlayerData(Callback<bool> callback) {
  PlayerDataController& player = Player();
  player.UpdateCareerStats();
  SkorvinFuncs::SetPlayerData(UserId(), player.Data(), [this, callback](bool isUploaded) {
    if (isUploaded) Uploaded.Raise();
    callback(isUploaded);
  });
}
