#pragma once

#include "engine/base/event.h"
#include "engine/scene/single.h"
#include "online/cloud/skorvin_funcs.h"
#include "records/ids/reward_ids.h"

struct InboxRuntime;

// Claims and pays the gifts of the inbox, in whichever scene the answer finds the player.
class InboxController : public Component, public Single<InboxController> {
 public:
  void Awake() override;

  // Claims the gift and pays it. It is noted on the disk first; when that fails, it stays in the inbox.
  void Collect(const std::string& playerid, const InboxRuntime& gift,
               Callback<FunctionResponse::ClaimInboxResult> done);
  // Pays the gift of such a note, whose answer has never come.
  void FinishInterruptedClaim(const std::string& playerid, Callback<FunctionResponse::ClaimInboxResult> done = {});

  void ClaimInbox(const std::string& playerid, const std::string& pushid,
                  Callback<bool, FunctionResponse::ClaimInboxResult> callback);
  void RewardPlayer(InboxGiftType type, const std::vector<int>& values);

  Event<> InboxClaimStateChanged;

 private:
  void Settle(const std::string& pushid, bool isOwed);
};
