#include "meta/missions/screens/mission_item.h"

#include "cards/rewards/reward.h"
#include "core/dialogs/click_guard.h"
#include "data/player.h"
#include "engine/draw/sprite.h"
#include "engine/text/label.h"
#include "engine/widgets/button.h"
#include "engine/widgets/slider.h"
#include "looks/ink.h"

MissionItem& MissionItem::InitVisual(const Visual& visual) {
  id = visual.id;
  if (imgStar) imgStar->look.tint = visual.cleared ? tint::White : unclearedState;
  if (refClaimedPart) refClaimedPart->SetShown(visual.claimed);
  refClaimPart->SetShown(!visual.claimed);
  btnClaim->SetInteractable(visual.cleared && !visual.claimed);
  txtDetailInfo->SetText(visual.claimed ? "" : visual.detailInfo);
  sldrDetail->Set(visual.progress);
  SetDescriptionValue(visual.description);
  return *this;
}

void MissionItem::SetDescriptionValue(std::string text) { txtDescription->SetText(std::move(text)); }

void MissionItem::InitReward(const Reward& reward) {
  imgRewardIcon->SetPicture(RewardIcon(reward));
  txtRewardCount->SetText("+" + std::to_string(reward.count));
}

void DailyMissionItem::Start() {
  PlayerDataController& player = Player();
  player.RuntimeGemChanged.Add(Bind(*this, &DailyMissionItem::UpdateRerollButtonState));
  UpdateRerollButtonState(player.Data().gem);
}

MissionItem& DailyMissionItem::InitVisual(const Visual& visual) {
  if (btnReroll) btnReroll->node.SetShown(!visual.claimed && !visual.cleared);  // It would cost the reward, too.
  refBG->SetShown(visual.id % 2 == 0);
  return MissionItem::InitVisual(visual);
}

void DailyMissionItem::InitRerollVisual(int gems) {
  cost = gems;
  if (txtRerollCost) txtRerollCost->SetText(std::to_string(cost));
}

// The next mission has its button in the same place.
void DailyMissionItem::OnReroll() {
  SwallowLateClicks(node.WorldBox());
  Rerolled.Raise(id);
}

void DailyMissionItem::UpdateRerollButtonState(int gems) {
  if (btnReroll) btnReroll->SetInteractable(gems >= cost);
}
