#pragma once

#include "engine/widgets/text_input.h"
#include "online/inbox/inbox_runtime.h"

namespace devtools {

// Calls the functions of the backend for the player whose id is typed in.
class SkorvinFuncsTest : public Component {
 public:
  void CreateDefaultPlayer();
  void PlayerExist();
  void SyncPlayerData();
  void GetPlayerData();  // Replaces the whole record of this player.
  void GetInboxAll();
  void ClaimInboxAt();  // The gift whose id is in `inpfGeneralUse`.
  void UpdateCardUpgradePoint();
  void IsWithinCurrentSeason();
  void SignInGPGS();
  void SignInFB();

  Event<const InboxFunctionData&> InboxReceived;

  Ref<TextInput> inpfPlayerName, inpfPlayerId, inpfGeneralUse;
  InboxFunctionData currentInboxFunctionData;

 private:
  const std::string& PlayerId() const { return inpfPlayerId->Text(); }
  void OnInboxList(bool success, const InboxFunctionData& inbox);
};

}  // namespace devtools
