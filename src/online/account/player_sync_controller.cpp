/*
 * Creates the player's online copy, updates it and finds it again, always under the id of the
 * current user. Both ways of creating a user end in CreateNewUser, which makes a default record
 * and then uploads the local progress over it. New users and later updates share Upload, so each
 * success clears the damage note and raises Uploaded before the caller hears of it.
 */
#include "online/account/player_sync_controller.h"

#include "data/player.h"
#include "engine/system/preferences.h"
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
  const auto fail = [=] {
    callback(false);
    recCodeCallback({});
  };
  GoogleMusts::FirebaseLogin().SignInAnonymously([=, this](const FirebaseResponse& result) {
    if (!result.error.empty()) return fail();
    SkorvinFuncs::PlayerExists(UserId(), [=, this](bool ok, bool exists) {
      // A record that already exists is refused like a failed query, so CreateNewUser does not
      // write over it.
      if (!ok || exists) return fail();
      CreateNewUser(playerName, callback, recCodeCallback);
    });
  });
}

void PlayerSyncController::CreateNewUser(const std::string& playerName, Callback<bool> callback,
                                         CodeCallback recCodeCallback) {
  const auto finish = [=](bool isUploaded, const std::string& code) {
    // A user whose record did not get uploaded is signed out, so that nobody stays logged in
    // without a complete copy.
    if (!isUploaded) GoogleMusts::Login().SignOut();
    recCodeCallback(isUploaded ? code : "");
    callback(isUploaded);
  };
  SkorvinFuncs::CreateDefaultPlayer(playerName, UserId(), [=, this](bool isCreated, const std::string& code) {
    if (!isCreated) return finish(false, code);
    Player().UpdateCareerStats();
    // The new name goes into a separate record first. The player's own name and recovery code are
    // set only after the upload succeeds.
    PlayerRuntimeData record = Player().Data();
    if (!playerName.empty()) record.playerName = playerName;
    Upload(record, [=](bool isUploaded) {
      if (isUploaded) {
        Player().SetRecoveryCode(code);
        Player().SetPlayerName(playerName);
      }
      finish(isUploaded, code);
    });
  });
}

void PlayerSyncController::UpdatePlayerData(Callback<bool> callback) {
  Player().UpdateCareerStats();
  Upload(Player().Data(), std::move(callback));
}

void PlayerSyncController::Upload(const PlayerRuntimeData& record, Callback<bool> callback) {
  SkorvinFuncs::SetPlayerData(UserId(), record, [this, callback](bool isUploaded) {
    if (isUploaded) {
      Preferences::Get().ForgetDamage();  // The copy no longer has what was lost.
      Uploaded.Raise();
    }
    callback(isUploaded);
  });
}

void PlayerSyncController::FindCopy(CopyCallback callback) {
  SkorvinFuncs::PlayerExists(UserId(), [callback](bool ok, bool exists) {
    // The callback can tell three misses apart: false, false means the query failed; true, false
    // means there is no copy; true, true without data means a copy exists but was not fetched.
    if (!ok || !exists) return callback(ok, false, std::nullopt);
    SkorvinFuncs::GetPlayerData(
        UserId(), [callback](const std::optional<PlayerRuntimeData>& copy) { callback(true, true, copy); });
  });
}
