#pragma once

#include <optional>
#include <string>

#include "core/dialogs/standard_ui.h"
#include "engine/text/label.h"
#include "engine/widgets/button.h"
#include "engine/widgets/text_input.h"

class ReplaceQuestion;
struct PlayerRuntimeData;

// The account dialog: the player's name, his id and recovery code, and the button that makes a copy of his progress.
class PlayerSyncUI : public StandardUI {
 public:
  void Start() override;
  void OnOpened() override;

  void KeepName(const std::string& name);
  void StartSync();  // Asks before it replaces a copy that holds more, or may do so.
  void OnSyncDone(bool isUploaded);
  void UpdatePlayerState();
  void OnPlayerNameChanged(const std::string& name);
  void UpdateRecoveryCode(const std::string& code);

  Ref<Button> refSyncButton;
  Ref<Node> refSyncingVisual, refAuthLink, refBlocker, refRecoveryCode, refNoAccount;
  Ref<TextInput> inpfPlayerName;
  Ref<Label> txtPlayerId, txtRecoveryCode, txtStatus;
  Ref<ReplaceQuestion> suiReplaceCopy;

 private:
  void OnSignedUp(bool isUploaded);
  void OnCopyFound(bool ok, bool exists, const std::optional<PlayerRuntimeData>& copy);
  void OnAnswered(bool mayReplace);
  void ShowStoredName();
  void SetBusy(bool isBusy);
};
