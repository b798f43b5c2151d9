#pragma once

#include <string>

#include "core/dialogs/standard_ui.h"
#include "engine/text/label.h"
#include "engine/widgets/button.h"
#include "engine/widgets/text_input.h"

// The account dialog: the player's name, his id and recovery code, and the button that makes a copy of his progress.
class PlayerSyncUI : public StandardUI {
 public:
  void Start() override;
  void OnOpened() override;

  void StartSync();
  void OnSyncDone(bool isUploaded);
  void UpdatePlayerState();
  void OnPlayerNameChanged(const std::string& name);
  void UpdateRecoveryCode(const std::string& code);

  Ref<Button> refSyncButton;
  Ref<Node> refSyncingVisual, refAuthLink, refBlocker, refRecoveryCode, refNoAccount;
  Ref<TextInput> inpfPlayerName;
  Ref<Label> txtPlayerId, txtRecoveryCode, txtStatus;

 private:
  void SetBusy(bool isBusy);
};
