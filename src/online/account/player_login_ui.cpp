#include "online/account/player_login_ui.h"

#include "core/dialogs/tell_player.h"
#include "core/shell/scene_transition_controller.h"
#include "data/player.h"
#include "online/account/google_musts.h"
#include "online/account/google_musts_firebase_login.h"
#include "online/account/google_musts_login.h"
#include "online/account/player_sync_controller.h"
#include "online/cloud/skorvin_funcs.h"

namespace {

GoogleMusts& Account() { return *GoogleMusts::Instance(); }

}  // namespace

// A record must not be replaced under another scene: without this screen, the login is off.
template <class... Values>
Callback<Values...> PlayerLoginUI::Then(void (PlayerLoginUI::*step)(Values...)) {
  return [screen = Ref(*this), step](Values... values) {
    if (screen) {
      ((*screen).*step)(values...);
    } else {
      GoogleMusts::Login().SignOut();
    }
  };
}

void PlayerLoginUI::Start() {
  Account().FirebaseUserStateChanged.Add(Bind(*this, &PlayerLoginUI::UpdatePlayerState));
  UpdatePlayerState();
}

void PlayerLoginUI::UpdatePlayerState() {
  txtPlayerId->SetText(Account().FirebaseUserExist() ? Account().FirebaseUserId() : "N/A");
  UpdateUIOnUserExist();
}

void PlayerLoginUI::UpdateUIOnUserExist() {
  refRootLogins->SetShown(!isBusy && !Account().FirebaseUserExist());
  refLogout->SetShown(!isBusy && Account().FirebaseUserExist());
  inviBlocker->SetShown(isBusy);
}

void PlayerLoginUI::OnStartLogin() {
  isBusy = true;
  refSyncingVisual->Show();
  UpdateUIOnUserExist();
}

void PlayerLoginUI::OnLoginDone() {
  isBusy = false;
  refSyncingVisual->Hide();
  UpdateUIOnUserExist();
}

void PlayerLoginUI::LoginWithGPGS() {
  OnStartLogin();
  GoogleMusts::Login().SignInGPGS(Then(&PlayerLoginUI::OnSignedIn));
}

void PlayerLoginUI::LoginWithFacebook() {
  OnStartLogin();
  GoogleMusts::Login().SignInFacebook(Then(&PlayerLoginUI::OnSignedIn));
}

void PlayerLoginUI::OnSignedIn(bool success) {
  if (success) return PullPlayerData();
  OnLoginDone();
  TellPlayer("Account/login_failed");
}

void PlayerLoginUI::PullPlayerData() {
  SkorvinFuncs::PlayerExists(Account().FirebaseUserId(), Then(&PlayerLoginUI::OnExistenceKnown));
}

void PlayerLoginUI::OnExistenceKnown(bool ok, bool exists) {
  if (!ok) return Fail("Account/login_failed");
  if (exists) return SkorvinFuncs::GetPlayerData(Account().FirebaseUserId(), Then(&PlayerLoginUI::OnRecordFetched));
  PlayerSyncController::Instance()->CreateNewUser("guest", Then(&PlayerLoginUI::OnGuestCreated));
}

void PlayerLoginUI::OnRecordFetched(const std::optional<PlayerRuntimeData>& record) {
  if (!record) return Fail("Account/restore_failed");
  if (!Player().SetRuntimeData(*record)) return Fail("Account/backup_failed");
  Finish(true);
}

void PlayerLoginUI::OnGuestCreated(bool isUploaded) {
  if (!isUploaded) return Finish(false);
  PlayerSyncController::Instance()->UpdatePlayerData(Then(&PlayerLoginUI::Finish));
}

void PlayerLoginUI::Finish(bool success) {
  if (!success) return Fail("Account/login_failed");
  SceneTransitionController::Instance()->ReloadScene();
  OnLoginDone();
}

void PlayerLoginUI::Fail(const char* textKey) {
  GoogleMusts::Login().SignOut();
  OnLoginDone();
  TellPlayer(textKey);
}

void PlayerLoginUI::AskToLogout() {
  const bool canComeBack = GoogleMusts::FirebaseLogin().IsLinkedWith(GoogleMustsAuthProvider::ProviderId::PlayGames);
  if (canComeBack) {
    Logout();
  } else {
    suiLogout->OnOpened();
  }
}

void PlayerLoginUI::Logout() {
  GoogleMusts::Login().SignOut();
  SceneTransitionController::Instance()->ReloadScene();
}
