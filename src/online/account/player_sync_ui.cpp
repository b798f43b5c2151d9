#include "online/account/player_sync_ui.h"

#include "core/dialogs/tell_player.h"
#include "data/player.h"
#include "data/player_name.h"
#include "online/account/google_musts.h"
#include "online/account/player_sync_controller.h"

void PlayerSyncUI::Start() {
  Player().RuntimePlayerNameChanged.Add(Bind(*this, &PlayerSyncUI::OnPlayerNameChanged));
  OnPlayerNameChanged(Player().Data().playerName);
  GoogleMusts::Instance()->FirebaseUserStateChanged.Add(Bind(*this, &PlayerSyncUI::UpdatePlayerState));
  UpdatePlayerState();
}

void PlayerSyncUI::OnOpened() {
  txtStatus->SetText(WxLocalization::GetValue("Account/kept_here"));
  StandardUI::OnOpened();
}

void PlayerSyncUI::StartSync() {
  SetBusy(true);
  PlayerSyncController& sync = *PlayerSyncController::Instance();
  const std::string name = StoredPlayerName(inpfPlayerName->Text());
  if (GoogleMusts::Instance()->FirebaseUserExist()) {
    Player().SetPlayerName(name);
    sync.UpdatePlayerData(Bind(*this, &PlayerSyncUI::OnSyncDone));
  } else {
    sync.CreateAnonymousUser(name, Bind(*this, &PlayerSyncUI::OnSyncDone),
                             Bind(*this, &PlayerSyncUI::UpdateRecoveryCode));
  }
}

void PlayerSyncUI::OnSyncDone(bool isUploaded) {
  SetBusy(false);
  txtStatus->SetText(WxLocalization::GetValue(isUploaded ? "Account/saved" : "Account/kept_here"));
  if (!isUploaded) TellPlayer("Account/save_failed");
}

void PlayerSyncUI::SetBusy(bool isBusy) {
  inpfPlayerName->node.interactable = !isBusy;
  refSyncButton->SetInteractable(!isBusy);
  refSyncingVisual->SetShown(isBusy);
  refBlocker->SetShown(isBusy);
}

void PlayerSyncUI::UpdatePlayerState() {
  const GoogleMusts& account = *GoogleMusts::Instance();
  const bool hasUser = account.FirebaseUserExist();
  refNoAccount->SetShown(!hasUser);
  refAuthLink->SetShown(hasUser);
  refRecoveryCode->SetShown(hasUser);
  txtPlayerId->SetText(hasUser ? account.FirebaseUserId() : "N/A");
  txtRecoveryCode->SetText(hasUser ? Player().Data().recoveryCode : "N/A");
}

void PlayerSyncUI::OnPlayerNameChanged(const std::string& name) { inpfPlayerName->SetText(EditablePlayerName(name)); }

void PlayerSyncUI::UpdateRecoveryCode(const std::string& code) {
  if (!code.empty()) txtRecoveryCode->SetText(code);
}
