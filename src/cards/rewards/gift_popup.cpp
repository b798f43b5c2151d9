#include "cards/rewards/gift_popup.h"

#include <algorithm>

#include "cards/views/card_ui.h"
#include "core/animated/pops_out.h"
#include "core/dialogs/pop_up.h"
#include "core/dialogs/popup_queue.h"
#include "core/dialogs/standard_ui_controller.h"
#include "core/shell/audio_manager.h"
#include "core/texts/wx_localization.h"
#include "engine/base/format.h"

void GiftPopup::Awake() {
  if (!BecomeInstance(*this)) return;
  StandardUIController::RespondToBack(BackStep::Popup, *this, &GiftPopup::ClaimByBackKey);
}

void GiftPopup::Do(const Reward& reward, Text description, Callback<> onClaimed, bool isFake) {
  if (!isFake) GrantReward(reward);
  gifts.push_back({reward, description, std::move(onClaimed)});
  ShowWaiting();
  if (!std::exchange(isInQueue, true)) PopupQueue::Enqueue(*this, Bind(*this, &GiftPopup::ShowFirst), PopupKind::Gift);
}

void GiftPopup::Give(const Reward& reward, Text description) {
  if (Instance()) {
    Instance()->Do(reward, description);
  } else {
    GrantReward(reward);
  }
}

void GiftPopup::ShowFirst() {
  const Gift& gift = gifts.front();
  const bool isCard = gift.reward.kind == RewardKind::Card;
  imgGenericItem->node.SetShown(!isCard);
  imgGenericItem->SetPicture(RewardIcon(gift.reward));
  normalCardUIInstance->node.SetShown(isCard);
  if (isCard) normalCardUIInstance->InitWithId(gift.reward.card);
  txtGenericItemCount->SetText(RewardCountText(gift.reward));
  txtName->SetText(isCard ? "" : RewardName(gift.reward));  // A card wears its name.
  txtDescription->SetText(gift.description);
  btnClose->SetShown(!gift.onClaimed);
  ShowWaiting();

  isOpen = true;
  PopUp::Bring(*root);
  refItemParent->Do();
  AudioManager::PlayAudio(AudioId::SFX_Reward_Sound);
}

void GiftPopup::ShowWaiting() {
  const size_t waiting = gifts.size() - 1;
  txtWaiting->SetText(waiting > 0 ? Format(WxLocalization::GetValue("Generic/g_gifts_waiting"), waiting) : "");
}

void GiftPopup::OnClaimed() {
  if (isOpen) Close(gifts.front().onClaimed);
}

void GiftPopup::OnCancelled() {
  if (!isOpen) return;
  const auto next = gifts.begin() + 1;
  gifts.erase(next, std::find_if(next, gifts.end(), [&shown = gifts.front()](const Gift& gift) {
                return gift.onClaimed || gift.description != shown.description;
              }));
  Close({});
}

// The turn is kept over the callback: nothing comes between the gifts of a chain.
void GiftPopup::Close(Callback<> then) {
  isOpen = false;
  gifts.pop_front();
  PopUp::Dismiss(*root);
  then();
  if (!gifts.empty()) return ShowFirst();
  isInQueue = false;
  PopupQueue::Finish(*this);
}

bool GiftPopup::ClaimByBackKey() {
  if (!isOpen) return false;
  OnClaimed();
  return true;
}

void GiftPopup::DoIdea(int count, Text description, Callback<> onClaimed, bool isFake) {
  Do({RewardKind::Idea, count}, description, std::move(onClaimed), isFake);
}
void GiftPopup::DoGem(int count, Text description, Callback<> onClaimed, bool isFake) {
  Do({RewardKind::Gem, count}, description, std::move(onClaimed), isFake);
}
void GiftPopup::DoStone(int count, Text description, Callback<> onClaimed, bool isFake) {
  Do({RewardKind::Stone, count}, description, std::move(onClaimed), isFake);
}
void GiftPopup::DoPizzaSlice(int count, Text description, Callback<> onClaimed, bool isFake) {
  Do({RewardKind::PizzaSlice, count}, description, std::move(onClaimed), isFake);
}
void GiftPopup::DoBossTicket(int count, Text description, Callback<> onClaimed, bool isFake) {
  Do({RewardKind::BossTicket, count}, description, std::move(onClaimed), isFake);
}
void GiftPopup::DoBookNeutral(int count, Text description, Callback<> onClaimed, bool isFake) {
  Do({RewardKind::BookNeutral, count}, description, std::move(onClaimed), isFake);
}
void GiftPopup::DoBookEpic(int count, Text description, Callback<> onClaimed, bool isFake) {
  Do({RewardKind::BookEpic, count}, description, std::move(onClaimed), isFake);
}
void GiftPopup::DoBookLegendary(int count, Text description, Callback<> onClaimed, bool isFake) {
  Do({RewardKind::BookLegendary, count}, description, std::move(onClaimed), isFake);
}
void GiftPopup::DoBookZhuangBi(int count, Text description, Callback<> onClaimed, bool isFake) {
  Do({RewardKind::BookZhuangBi, count}, description, std::move(onClaimed), isFake);
}
void GiftPopup::DoCard(CardId id, int count, Text description, Callback<> onClaimed, bool isFake) {
  Do({.kind = RewardKind::Card, .count = count, .card = id}, description, std::move(onClaimed), isFake);
}
void GiftPopup::DoArtifact(ArtifactId id, int level, Text description, Callback<> onClaimed, bool isFake) {
  Do({.kind = RewardKind::Artifact, .count = level, .artifact = id}, description, std::move(onClaimed), isFake);
}
