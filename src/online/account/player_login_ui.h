#pragma once

#include <optional>

#include "core/dialogs/standard_ui.h"
#include "engine/text/label.h"

class GoogleMustsLogin;
class ReplaceQuestion;
struct FirebaseResponse;
struct PlayerRuntimeData;

// Logs in and out. Logging in puts the account's copy in the place of the player's progress, when he agrees. A login
// that does not get that far is taken back, so that the next save cannot overwrite a copy that was never restored.
class PlayerLoginUI : public Component {
 public:
  void Start() override;

  void LoginWithGPGS();
  void LoginWithFacebook();
  void RestoreCopy();  // For one who is logged in already.
  void AskToLogout();  // Tells what he can't do afterwards.
  void Logout();

  void PullPlayerData();
  void UpdatePlayerState();
  void UpdateUIOnUserExist();
  void OnStartLogin();
  void OnLoginDone();

  Ref<Node> refSyncingVisual, refRootLogins, refLogout, inviBlocker;
  Ref<Label> txtPlayerId, txtLogoutWarning;
  Ref<StandardUI> suiLogout;
  Ref<ReplaceQuestion> suiReplaceProgress;

 private:
  using SignIn = void (GoogleMustsLogin::*)(Callback<bool>);
  void LogIn(SignIn how);

  template <class... Values>
  Callback<Values...> Then(void (PlayerLoginUI::*step)(Values...));

  void OnUserLookedFor(const FirebaseResponse& result);
  void OnSignedIn(bool success);
  void OnExistenceKnown(bool ok, bool exists);
  void OnRecordFetched(const std::optional<PlayerRuntimeData>& record);
  void OnGuestCreated(bool isUploaded);
  void OnCopyCompleted(bool isUploaded);
  void Finish();
  void GiveUp();
  void Fail(const char* textKey);

  SignIn signIn = nullptr;
  bool isBusy = false;
};
