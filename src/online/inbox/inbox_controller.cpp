#include "online/inbox/inbox_controller.h"

#include "cards/rewards/gift_popup.h"
#include "core/shell/wx_localization.h"
#include "engine/system/preferences.h"
#include "online/inbox/inbox_runtime.h"

void InboxController::Awake() {
  if (BecomeInstance(*this)) node.SurviveSceneChange();
}

void InboxController::ClaimInbox(const std::string& playerid, const std::string& pushid,
                                 Callback<bool, FunctionResponse::ClaimInboxResult> callback) {
  SkorvinFuncs::ClaimInboxAt(playerid, pushid, std::move(callback));
}

void InboxController::RewardPlayer(InboxGiftType type, const std::vector<int>& values) {
  if (const std::optional<Reward> reward = RewardOfGift(type, values)) {
    GiftPopup* popup = GiftPopup::Instance();
    popup ? popup->Do(*reward, WxLocalization::GetValue("Inbox/reward")) : GrantReward(*reward);
    Preferences::Get().Flush();  // The backend has struck the gift off already.
  }
  InboxClaimStateChanged.Raise();
}
