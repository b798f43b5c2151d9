#include "online/account/player_sync_ui.h"

#include "core/dialogs/tell_player.h"
#include "data/player.h"
#include "data/player_name.h"
#include "engine/system/device.h"
#include "engine/system/preferences.h"
#include "online/account/google_musts.h"
#include "online/account/player_sync_controller.h"
#include "online/account/replace_question.h"

void PlayerSyncUI::Start() {
  Player().RuntimePlayerNameChanged.Add(Bind(*this, &PlayerSyncUI::OnPlayerNameChanged));
  ShowStoredName();
  GoogleMusts::Instance()->FirebaseUserStateChanged.Add(Bind(*this, &PlayerSyncUI::UpdatePlayerState));
  UpdatePlayerState();
}

void PlayerSyncUI::OnOpened() {
  txtStatus->SetText(WxLocalization::GetValue("Account/kept_here"));
  ShowStoredName();
  StandardUI::OnOpened();
}

void PlayerSyncUI::KeepName(const std::string& name) {
  if (!Player().SetPlayerName(name)) ShowStoredName();
}

void PlayerSyncUI::StartSync() {
  SetBusy(true);
  PlayerSyncController& sync = *PlayerSyncController::Instance();
  Player().SetPlayerName(inpfPlayerName->Text());
  if (GoogleMusts::Instance()->FirebaseUserExist()) {
    sync.FindCopy(Bind(*this, &PlayerSyncUI::OnCopyFound));
  } else {
    sync.CreateAnonymousUser(Player().Data().playerName, Bind(*this, &PlayerSyncUI::OnSignedUp),
                             Bind(*this, &PlayerSyncUI::UpdateRecoveryCode));
  }
}

void PlayerSyncUI::OnSignedUp(bool isUploaded) {
  if (!isUploaded && GoogleMusts::Instance()->FirebaseUserExist()) return StartSync();  // He may have a copy.
  OnSyncDone(isUploaded);
}

void PlayerSyncUI::OnCopyFound(bool ok, bool exists, const std::optional<PlayerRuntimeData>& copy) {
  if (!ok) return OnSyncDone(false);
  if (!exists) {
    // He was signed in, but the first copy has failed: he has no recovery code yet.
    return PlayerSyncController::Instance()->CreateNewUser(Player().Data().playerName,
                                                           Bind(*this, &PlayerSyncUI::OnSyncDone),
                                                           Bind(*this, &PlayerSyncUI::UpdateRecoveryCode));
  }
  const bool wasDamaged = Preferences::Get().WasDamaged();
  if (copy && !wasDamaged && !HoldsMore(*copy, Player().Data())) return OnAnswered(true);
  SetBusy(false);
  suiReplaceCopy->txtWarning->SetText(
      WxLocalization::GetValue(wasDamaged ? "Account/overwrite_damaged" : "Account/overwrite_warning"));
  suiReplaceCopy->Ask(copy, Bind(*this, &PlayerSyncUI::OnAnswered));
}

void PlayerSyncUI::OnAnswered(bool mayReplace) {
  if (!mayReplace) return ShowStoredName();
  SetBusy(true);
  PlayerSyncController::Instance()->UpdatePlayerData(Bind(*this, &PlayerSyncUI::OnSyncDone));
}

void PlayerSyncUI::OnSyncDone(bool isUploaded) {
  SetBusy(false);
  ShowStoredName();
  txtStatus->SetText(WxLocalization::GetValue(isUploaded ? "Account/saved" : "Account/kept_here"));
  if (!isUploaded) TellPlayer("Account/save_failed", device::DataFolder().string());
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

void PlayerSyncUI::OnPlayerNameChanged(const std::string& name) { inpfPlayerName->SetText(ChosenPlayerName(name)); }

// An empty name is not taken, nor one that was never saved.
void PlayerSyncUI::ShowStoredName() { OnPlayerNameChanged(Player().Data().playerName); }

void PlayerSyncUI::UpdateRecoveryCode(const std::string& code) {
  if (!code.empty()) txtRecoveryCode->SetText(code);
}
