#include "online/inbox/inbox_controller.h"

#include "cards/rewards/gift_popup.h"
#include "core/texts/wx_localization.h"
#include "data/storage/lasting_keys.h"
#include "data/storage/secured_player_prefs.h"
#include "engine/system/preferences.h"
#include "online/inbox/inbox_runtime.h"
#include "records/stored/text_record.h"

using FunctionResponse::ClaimInboxResult;

namespace {

// A claim that has been sent. The note stays on the disk until its gift is in the player's record: the backend may
// strike the gift off just as the game ends, or its answer may get lost.
struct OpenClaim {
  static constexpr std::string_view Key = LastingKeys::InboxClaim;

  std::string pushid{};
  InboxGiftType giftid{};
  std::vector<int> giftvalues{};

  static void Fields(auto& record, auto field) {
    field("pushid", record.pushid);
    field("giftid", record.giftid);
    field("giftvalues", record.giftvalues);
  }

  static std::optional<OpenClaim> Find() { return FromJson<OpenClaim>(SecuredPlayerPrefs::GetString(Key)); }
  bool Keep() const {
    SecuredPlayerPrefs::SetString(Key, ToJson(*this));
    Preferences::Get().Save();
    return Preferences::Get().Flush();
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
  if (const std::optional<OpenClaim> open = OpenClaim::Find()) {
    // There is room for one note only. Of this very gift, a second claim would find it struck off.
    return FinishInterruptedClaim(playerid, [=, this](ClaimInboxResult result) {
      if (open->pushid == gift.pushid || OpenClaim::Find()) return done(result);
      Collect(playerid, gift, done);
    });
  }
  if (!OpenClaim{gift.pushid, gift.giftid, gift.giftvalues}.Keep()) {
    OpenClaim::Forget();
    return done(ClaimInboxResult::Error);
  }
  ClaimInbox(playerid, gift.pushid, [=, this](bool isAnswered, ClaimInboxResult result) {
    if (isAnswered) Settle(gift.pushid, result == ClaimInboxResult::ClaimSuccess);
    done(result);
  });
}

void InboxController::FinishInterruptedClaim(const std::string& playerid, Callback<ClaimInboxResult> done) {
  const std::optional<OpenClaim> claim = OpenClaim::Find();
  if (!claim) return done(ClaimInboxResult::None);
  ClaimInbox(playerid, claim->pushid, [=, this](bool isAnswered, ClaimInboxResult result) {
    // "Already claimed" was that very claim.
    const bool isOwed = result == ClaimInboxResult::ClaimSuccess || result == ClaimInboxResult::AlreadyClaimed;
    if (isAnswered) Settle(claim->pushid, isOwed);
    done(isOwed ? ClaimInboxResult::ClaimSuccess : result);
  });
}

// Two answers may come for one claim: the first takes the note away.
void InboxController::Settle(const std::string& pushid, bool isOwed) {
  const std::optional<OpenClaim> claim = OpenClaim::Find();
  if (!claim || claim->pushid != pushid) return;
  OpenClaim::Forget();
  if (isOwed) RewardPlayer(claim->giftid, claim->giftvalues);
}

void InboxController::ClaimInbox(const std::string& playerid, const std::string& pushid,
                                 Callback<bool, ClaimInboxResult> callback) {
  SkorvinFuncs::ClaimInboxAt(playerid, pushid, std::move(callback));
}

void InboxController::RewardPlayer(InboxGiftType type, const std::vector<int>& values) {
  if (const std::optional<Reward> reward = RewardOfGift(type, values)) {
    GiftPopup::Give(*reward, WxLocalization::GetValue("Inbox/reward"));
    Preferences::Get().Flush();  // Should that fail, the note is still on the disk, too.
  }
  InboxClaimStateChanged.Raise();
}
