#include "online/cloud/generic_online_ui.h"

#include "core/dialogs/tell_player.h"
#include "engine/system/device.h"
#include "online/account/google_musts.h"
#include "online/account/google_musts_firebase_login.h"
#include "online/account/player_sync_controller.h"
#include "online/cloud/online_controller.h"

void GenericOnlineUI::Awake() {
  useDebug = false;
  PlayerSyncController::Instance()->Uploaded.Add(Bind(*this, &GenericOnlineUI::OnUploaded));
}

void GenericOnlineUI::OnOpened() {
  isOpen = true;
  StandardUI::OnOpened();
  UpdateUI();
}

void GenericOnlineUI::OnClosed() {
  Leave();
  loadingIdSet.ClearSet();
  // Whatever else it showed stays while it fades.
  if (refUserExist->IsShownSelf()) SetContentActive(true);
}

void GenericOnlineUI::Leave() {
  isOpen = false;
  StandardUI::OnClosed();
}

void GenericOnlineUI::UpdateUI() {
  ResetAll();
  if (!OnlineController::IsOnline()) return MustOnline(true);
  const GoogleMusts& account = *GoogleMusts::Instance();
  const bool hasUser = useDebug || account.FirebaseUserExist();
  if (!hasUser && account.FirebaseReady()) return UpdateUserExist(false);
  UpdateUserExist(true);
  SetContentActive(false);
  if (hasUser) return OnConnected();
  // The account's file was held or damaged at the start, so nobody knows yet who is signed in.
  GoogleMusts::FirebaseLogin().LookForUser(Request(&GenericOnlineUI::OnUserLookedFor));
}

// Where that still fails, so does the request for the content, and the player is told why.
void GenericOnlineUI::OnUserLookedFor(const FirebaseResponse& result) {
  if (result.error.empty() && !GoogleMusts::Instance()->FirebaseUserExist()) return UpdateUserExist(false);
  OnConnected();
}

void GenericOnlineUI::ResetAll() {
  for (const Ref<Node>& part : {refUserExist, refUserDoesNotExist, refContent, refLoadingVisual, refMustOnline}) {
    part->Hide();
  }
}

void GenericOnlineUI::SetContentActive(bool value) {
  refContent->SetShown(value);
  refLoadingVisual->SetShown(!value);
  if (value) {
    OnContentActivated();
  } else {
    OnContentDeactivated();
  }
}

void GenericOnlineUI::UpdateUserExist(bool exists) {
  refUserExist->SetShown(exists);
  refUserDoesNotExist->SetShown(!exists);
}

std::string GenericOnlineUI::GetPlayerId() const {
  return useDebug ? debugPlayerId : GoogleMusts::Instance()->FirebaseUserId();
}

// Some of the texts name the folder with the file that is damaged.
void GenericOnlineUI::TellIfOpen(std::string_view textKey) const {
  if (isOpen) TellPlayer(textKey, device::DataFolder().string());
}

bool GenericOnlineUI::FinishRequest(int id) {
  const bool isLive = loadingIdSet.ExistInSet(id);
  loadingIdSet.RemoveId(id);
  return isLive;
}

// The account that this screen asked for has been made meanwhile.
void GenericOnlineUI::OnUploaded() {
  if (isOpen && refUserDoesNotExist->IsShownSelf()) UpdateUI();
}
