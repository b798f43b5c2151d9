#include "modes/challenges/challenge_rewards_item_ui.h"

#include "cards/views/card_ui.h"

void ChallengeRewardsItemUI::Init(const Reward& reward, const std::string& caption) {
  const bool isCard = reward.kind == RewardKind::Card;
  card->node.SetShown(isCard);
  imgIcon->node.SetShown(!isCard);
  if (isCard) {
    card->InitWithId(reward.card);
  } else {
    imgIcon->SetPicture(RewardIcon(reward));
  }
  txtLabel->SetText("X" + std::to_string(reward.count));
  txtCaption->SetText(caption);
}
