#pragma once

#include "engine/base/event.h"
#include "engine/base/single.h"
#include "online/cloud/skorvin_funcs.h"
#include "records/ids/reward_ids.h"

// Claims and pays the gifts of the inbox, in whichever scene the answer finds the player.
class InboxController : public Component, public Single<InboxController> {
 public:
  void Awake() override;

  void ClaimInbox(const std::string& playerid, const std::string& pushid,
                  Callback<bool, FunctionResponse::ClaimInboxResult> callback);
  void RewardPlayer(InboxGiftType type, const std::vector<int>& values);

  Event<> InboxClaimStateChanged;
};
