#include "online/account/player_login_ui.h"

#include "core/dialogs/tell_player.h"
#include "core/shell/scene_transition_controller.h"
#include "data/player.h"
#include "engine/system/device.h"
#include "engine/system/preferences.h"
#include "online/account/google_musts.h"
#include "online/account/google_musts_firebase_login.h"
#include "online/account/google_musts_login.h"
#include "online/account/google_musts_starter.h"
#include "online/account/player_sync_controller.h"
#include "online/account/replace_question.h"
#include "online/cloud/skorvin_funcs.h"

namespace {

GoogleMusts& Account() { return *GoogleMusts::Instance(); }

// Stored from before the sign-in until the copy is restored, which deletes it together with the old progress. So
// whenever the game ends meanwhile, its next start knows.
constexpr std::string_view OpenLoginKey = "open_login";

bool HasOpenLogin() { return Preferences::Get().Has(OpenLoginKey); }

bool NoteOpenLogin() {
  Preferences::Get().SetInt(OpenLoginKey, 1);
  Preferences::Get().Save();
  return Preferences::Get().Flush();
}

void ForgetOpenLogin() {
  Preferences::Get().Delete(OpenLoginKey);
  Preferences::Get().Save();
}

void TakeBackLogin() {
  GoogleMusts::Login().SignOut();
  ForgetOpenLogin();
}

}  // namespace

// A record must not be replaced under another scene: without this screen, the login is off.
template <class... Values>
Callback<Values...> PlayerLoginUI::Then(void (PlayerLoginUI::*step)(Values...)) {
  return [screen = Ref(*this), step, isLogin = HasOpenLogin()](Values... values) {
    if (screen) {
      ((*screen).*step)(values...);
    } else if (isLogin) {
      TakeBackLogin();
    }
  };
}

void PlayerLoginUI::Start() {
  // Of a screen that is gone, or of a game that has crashed. Who was signed in then may not have been read yet.
  if (HasOpenLogin()) GoogleMusts::Starter().NotifyOnInitialized(TakeBackLogin);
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

void PlayerLoginUI::LoginWithGPGS() { LogIn(&GoogleMustsLogin::SignInGPGS); }
void PlayerLoginUI::LoginWithFacebook() { LogIn(&GoogleMustsLogin::SignInFacebook); }

void PlayerLoginUI::LogIn(SignIn how) {
  signIn = how;
  OnStartLogin();
  GoogleMusts::FirebaseLogin().LookForUser(Then(&PlayerLoginUI::OnUserLookedFor));
}

// Another sign-in would cost him the way back to an account that he is still signed in to.
void PlayerLoginUI::OnUserLookedFor(const FirebaseResponse& result) {
  if (!result.error.empty()) return Fail("Account/login_failed");
  if (Account().FirebaseUserExist()) return PullPlayerData();
  if (!NoteOpenLogin()) return Fail("Account/backup_failed");
  (GoogleMusts::Login().*signIn)(Then(&PlayerLoginUI::OnSignedIn));
}

void PlayerLoginUI::RestoreCopy() {
  OnStartLogin();
  PullPlayerData();
}

void PlayerLoginUI::OnSignedIn(bool success) {
  if (!success) return Fail("Account/login_failed");
  PullPlayerData();
}

void PlayerLoginUI::PullPlayerData() {
  SkorvinFuncs::PlayerExists(Account().FirebaseUserId(), Then(&PlayerLoginUI::OnExistenceKnown));
}

void PlayerLoginUI::OnExistenceKnown(bool ok, bool exists) {
  if (!ok) return Fail("Account/login_failed");
  if (exists) return SkorvinFuncs::GetPlayerData(Account().FirebaseUserId(), Then(&PlayerLoginUI::OnRecordFetched));
  if (!HasOpenLogin()) return Fail("Account/restore_failed");
  PlayerSyncController::Instance()->CreateNewUser("guest", Then(&PlayerLoginUI::OnGuestCreated));
}

void PlayerLoginUI::OnRecordFetched(const std::optional<PlayerRuntimeData>& record) {
  if (!record) return Fail("Account/restore_failed");
  OnLoginDone();  // The blocker lies over the question.
  suiReplaceProgress->Ask(*record, [this, record = *record](bool mayReplace) {
    if (!mayReplace) return GiveUp();
    if (!Player().SetRuntimeData(record)) return Fail("Account/backup_failed");
    Finish();
  });
}

void PlayerLoginUI::OnGuestCreated(bool isUploaded) {
  if (!isUploaded) return Fail("Account/login_failed");
  PlayerSyncController::Instance()->UpdatePlayerData(Then(&PlayerLoginUI::OnCopyCompleted));
}

// Even without his new name and code, the copy is whole.
void PlayerLoginUI::OnCopyCompleted(bool) { Finish(); }

void PlayerLoginUI::Finish() {
  ForgetOpenLogin();
  SceneTransitionController::Instance()->ReloadScene();
  OnLoginDone();
}

void PlayerLoginUI::GiveUp() {
  if (HasOpenLogin()) TakeBackLogin();
  OnLoginDone();
}

void PlayerLoginUI::Fail(const char* textKey) {
  GiveUp();
  TellPlayer(textKey, device::DataFolder().string());
}

void PlayerLoginUI::AskToLogout() {
  const bool canComeBack = GoogleMusts::FirebaseLogin().IsLinkedWith(GoogleMustsAuthProvider::ProviderId::PlayGames);
  txtLogoutWarning->SetText(WxLocalization::GetValue(canComeBack ? "Account/logout_linked" : "Account/logout_warning"));
  suiLogout->OnOpened();
}

void PlayerLoginUI::Logout() {
  GoogleMusts::Login().SignOut();
  SceneTransitionController::Instance()->ReloadScene();
}
