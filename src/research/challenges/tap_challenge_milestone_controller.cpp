#include "research/challenges/tap_challenge_milestone_controller.h"

#include <algorithm>

#include "cards/rewards/gift_popup.h"
#include "core/texts/wx_localization.h"
#include "data/player.h"
#include "engine/base/format.h"
#include "engine/tables/table.h"
#include "research/challenges/tap_milestone_ui.h"

namespace {

const CareerStatsData& Career() { return Player().Data().careerStatsData; }

}  // namespace

SO_TCUMilestoneStaticData::SO_TCUMilestoneStaticData(const Table& table) {
  for (const TableRow& row : table) {
    const std::optional<Number> target = Number::TryParse(row.Text("targetDamage"));
    const std::optional<Reward> reward = ReadReward(row);
    if (!target || *target <= (data.empty() ? Number(0) : data.back().targetDamage)) {
      row.Complain("targetDamage", "must be a number above that of the row before");
    } else if (reward) {
      data.push_back({*target, *reward});
    }
  }
}

const SO_TCUMilestoneStaticData& SO_TCUMilestoneStaticData::Get() {
  static const SO_TCUMilestoneStaticData milestones(ReadTable("research/score_milestones.json", "targetDamage"));
  return milestones;
}

const TCU_MilestoneRewardData* TapChallengeMilestoneController::Current() {
  const auto& all = SO_TCUMilestoneStaticData::Get().data;
  const auto open =
      std::ranges::lower_bound(all, Career().claimedTapChallengeScore, {}, &TCU_MilestoneRewardData::targetDamage);
  return open == all.end() ? nullptr : &*open;
}

bool TapChallengeMilestoneController::CanClaim() {
  return Current() && Career().highestTapChallengeScore >= Current()->targetDamage;
}

void TapChallengeMilestoneController::DoCheck() {
  if (Current()) {
    TellUiWhatToShow(CanClaim());
  } else {
    refMilestoneUI->ShowFinalUi();
  }
}

void TapChallengeMilestoneController::TellUiWhatToShow(bool unlocked) {
  refMilestoneUI->UpdateShowingUI(*Current(), Career().highestTapChallengeScore, unlocked);
}

void TapChallengeMilestoneController::ClaimReward() {
  if (!CanClaim()) return;
  const TCU_MilestoneRewardData& milestone = *Current();
  Claimed.Raise(milestone.targetDamage + 1);
  GiftStuff(milestone);
  DoCheck();
}

void TapChallengeMilestoneController::GiftStuff(const TCU_MilestoneRewardData& milestone) {
  GiftPopup::Instance()->Do(milestone.reward,
                            Format(WxLocalization::GetValue("Taps/milestone_reward"), milestone.targetDamage));
}
