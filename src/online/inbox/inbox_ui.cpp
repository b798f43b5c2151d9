/*
 * Shows the gifts as pooled rows, counts the unclaimed ones on a badge and passes claims on.
 * Connecting requests the list, the answer is stored, and UpdateView draws the rows from that
 * stored copy. A row's id is an index into this copy, so the two must stay in step. The badge does
 * not use the list: it has its own request, repeated when the user state changes, a day begins or
 * a claim is answered.
 */
#include "online/inbox/inbox_ui.h"

#include "core/dialogs/tell_player.h"
#include "data/calendar.h"
#include "online/account/google_musts.h"
#include "online/cloud/online_controller.h"
#include "online/inbox/inbox_controller.h"
#include "online/inbox/inbox_item.h"

namespace {

void TellIfRefused(FunctionResponse::ClaimInboxResult result) {
  using enum FunctionResponse::ClaimInboxResult;
  switch (result) {
    case AlreadyClaimed:
      return TellPlayer("Inbox/already_claimed");
    case PushIdDoesNotExist:
      return TellPlayer("Inbox/unknown_gift");
    case Error:
      return TellPlayer("Inbox/claim_failed");
    case ClaimSuccess:
    case None:
      return;
  }
}

}  // namespace

void InboxUI::Awake() {
  GenericOnlineUI::Awake();
  inboxItemPooler.Init(*itemParent, inboxItemPrefab);
}

void InboxUI::Start() {
  InboxController::Instance()->InboxClaimStateChanged.Add(Bind(*this, &InboxUI::UpdateUI));
  GoogleMusts::Instance()->FirebaseUserStateChanged.Add(Bind(*this, &InboxUI::RefreshInboxCheckState));
  Calendar::Instance()->DayBegan.Add(Bind(*this, &InboxUI::RefreshInboxCheckState));
  RefreshInboxCheckState();
}

// --- The badge

void InboxUI::RefreshInboxCheckState() {
  // Without a player the badge is cleared even when offline; offline with a player, it keeps its
  // last count.
  if (GetPlayerId().empty()) return InboxCheckStateChanged(0);
  if (!OnlineController::IsOnline()) return;
  InboxController::Instance()->FinishInterruptedClaim(GetPlayerId());
  SkorvinFuncs::GetUnclaimedInboxCount(GetPlayerId(), Bind(*this, &InboxUI::OnCountReceived));
}

void InboxUI::OnCountReceived(bool ok, int count) {
  // The player may have signed out while the request ran, and a late count must not light the
  // badge again.
  if (ok && !GetPlayerId().empty()) InboxCheckStateChanged(count);
}

void InboxUI::InboxCheckStateChanged(int unclaimedCount) {
  if (refClaimAvailable) refClaimAvailable->SetText(unclaimedCount > 0 ? std::to_string(unclaimedCount) : "");
}

// --- The list

void InboxUI::GetUserInboxList() { SkorvinFuncs::GetInboxList(GetPlayerId(), Request(&InboxUI::OnListReceived)); }

void InboxUI::OnListReceived(bool ok, const InboxFunctionData& list) {
  if (!ok) return TellIfOpen("Inbox/list_failed");
  inboxFunctionData = list;
  UpdateView();
}

void InboxUI::UpdateView() {
  const int count = static_cast<int>(inboxFunctionData.runtimes.size());
  inboxItemPooler.ReturnAll();
  // Going backwards puts the last gift into the first row while each id stays its index: three
  // gifts give the ids 2, 1, 0.
  for (int id = count - 1; id >= 0; --id) {
    const InboxRuntime& gift = inboxFunctionData.runtimes[id];
    // The subscription is left to the callback for new rows, because adding it here on each redraw
    // would let a reused row handle one claim several times.
    InboxItem* row = inboxItemPooler.GetDuvaObject<InboxItem>([this](InboxItem& made) { OnNewInboxItemCreated(made); });
    row->InitVisual(id, gift.title, gift.desc, gift.createdTime, gift.claimed).InitReward(gift.giftid, gift.giftvalues);
  }
  SetContentActive(true);
}

void InboxUI::OnNewInboxItemCreated(InboxItem& row) { row.Claimed.Add(Bind(*this, &InboxUI::OnInboxClaimed)); }

void InboxUI::OnInboxClaimed(int id) {
  const InboxRuntime& gift = inboxFunctionData.runtimes.at(id);
  // Stops before the blocker goes up and anything is sent, so the gift stays unclaimed.
  if (IsBrokenGift(gift)) return TellPlayer("Inbox/broken_gift");
  OnlineController::Instance()->SetFullBlockerState(true);
  // The gift is paid even when this screen is gone by then.
  const auto answer = [screen = Ref(*this)](FunctionResponse::ClaimInboxResult result) {
    // This and the blocker need no screen, so they come before the test of the reference;
    // otherwise a closed screen would leave the blocker up.
    TellIfRefused(result);
    OnlineController::Instance()->SetFullBlockerState(false);
    if (screen) screen->RefreshInboxCheckState();
  };
  InboxController::Instance()->Collect(GetPlayerId(), gift, answer);
}
