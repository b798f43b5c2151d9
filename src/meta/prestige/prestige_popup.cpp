#include "meta/prestige/prestige_popup.h"

#include "core/constants/game_constant_data.h"
#include "core/texts/short_number.h"
#include "core/texts/wx_localization.h"
#include "data/player.h"
#include "engine/base/format.h"
#include "engine/scene/node.h"
#include "engine/text/label.h"
#include "modes/endless/endless_reward.h"

namespace {

// Run cards are named only to a player who has them.
const std::string& DescribeConsequences() {
  const int bestIndex = Player().Data().maxEndlessIndex;
  const bool hasRunCards = bestIndex >= GameConstantData::PokerCardsMinIndex;
  return WxLocalization::GetValue(hasRunCards ? "Battle/prestige_means_with_run_cards" : "Battle/prestige_means");
}

}  // namespace

std::string PrestigePopup::DescribeWorth(const EndlessReward& reward) {
  constexpr int Long = 1'000'000;
  const int ideas = reward.GetTotalRewardWithExtra();
  return ideas < Long ? Format("{0:#,0}", ideas) : ShortNumber(ideas);
}

std::string PrestigePopup::DescribeStages(const EndlessReward& reward) {
  return reward.GetTotalRewardWithExtra() > 0
             ? Format(WxLocalization::GetValue("Battle/stages_cleared"), reward.CompletedStages())
             : Format(WxLocalization::GetValue("Battle/stages_to_be_worth"), PrestigeRewardComposer::MilestoneStage);
}

void PrestigePopup::Init(const EndlessReward& reward) {
  totalReward->SetText(DescribeWorth(reward));
  completedStages->SetText(DescribeStages(reward));
  nothingToGain->SetShown(reward.GetTotalRewardWithExtra() == 0);
  completedStagesBonus->SetText(Format("+ {0:#,0}", reward.CompletedStagesBonus()));
  bonusPrestiges->SetText(Format("+ {0:#,0}", reward.GetExtraPrestigesReward()));
  const bool hasExtra = reward.HasExtraPrestigesReward();
  bonusPrestigesLabel->SetShown(hasExtra);
  sum->SetBox(hasExtra ? sumOfTwoRows : sumOfOneRow);
  txtConsequences->SetText(DescribeConsequences());
}

void PrestigePopup::Confirm() {
  OnClosed();
  Confirmed.Raise();
}
