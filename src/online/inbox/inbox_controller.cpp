#include "online/inbox/inbox_controller.h"

#include "cards/rewards/gift_popup.h"
#include "core/texts/wx_localization.h"
#include "data/storage/secured_player_prefs.h"
#include "engine/system/preferences.h"
#include "online/inbox/inbox_runtime.h"
#include "records/stored/text_record.h"

using FunctionResponse::ClaimInboxResult;

namespace {

// A claim that has been sent and not answered.
struct OpenClaim {
  static constexpr std::string_view Key = "inbox_open_claim";

  std::string pushid{};
  InboxGiftType giftid{};
  std::vector<int> giftvalues{};

  static void Fields(auto& record, auto field) {
    field("pushid", record.pushid);
    field("giftid", record.giftid);
    field("giftvalues", record.giftvalues);
  }

  void Keep() const {
    SecuredPlayerPrefs::SetString(Key, ToJson(*this));
    Preferences::Get().Save();
    Preferences::Get().Flush();
  }
  static void Forget() {
    Preferences::Get().Delete(Key);
    Preferences::Get().Save();
  }
};

}  // namespace

void InboxController::Awake() {
  if (BecomeInstance(*this)) node.SurviveSceneChange();
}

void InboxController::Collect(const std::string& playerid, const InboxRuntime& gift, Callback<ClaimInboxResult> done) {
  OpenClaim{gift.pushid, gift.giftid, gift.giftvalues}.Keep();
  isAwaitingAnswer = true;
  ClaimInbox(playerid, gift.pushid, [this, gift, done](bool, ClaimInboxResult result) {
    isAwaitingAnswer = false;
    OpenClaim::Forget();
    if (result == ClaimInboxResult::ClaimSuccess) RewardPlayer(gift.giftid, gift.giftvalues);
    done(result);
  });
}

void InboxController::FinishInterruptedClaim(const std::string& playerid) {
  const std::optional<OpenClaim> claim = FromJson<OpenClaim>(SecuredPlayerPrefs::GetString(OpenClaim::Key));
  if (!claim || std::exchange(isAwaitingAnswer, true)) return;
  ClaimInbox(playerid, claim->pushid, [this, claim](bool isAnswered, ClaimInboxResult result) {
    isAwaitingAnswer = false;
    if (!isAnswered) return;
    OpenClaim::Forget();
    // "Already claimed" was that very claim.
    if (result == ClaimInboxResult::ClaimSuccess || result == ClaimInboxResult::AlreadyClaimed) {
      RewardPlayer(claim->giftid, claim->giftvalues);
    }
  });
}

void InboxController::ClaimInbox(const std::string& playerid, const std::string& pushid,
                                 Callback<bool, ClaimInboxResult> callback) {
  SkorvinFuncs::ClaimInboxAt(playerid, pushid, std::move(callback));
}

void InboxController::RewardPlayer(InboxGiftType type, const std::vector<int>& values) {
  if (const std::optional<Reward> reward = RewardOfGift(type, values)) {
    GiftPopup::Give(*reward, WxLocalization::GetValue("Inbox/reward"));
    Preferences::Get().Flush();  // The backend has struck the gift off already.
  }
  InboxClaimStateChanged.Raise();
}
