#include "meta/milestones/milestone_ui.h"

#include <algorithm>

#include "core/texts/counted_text.h"
#include "core/texts/wx_localization.h"
#include "data/player.h"
#include "engine/base/format.h"
#include "engine/text/label.h"
#include "engine/widgets/slider.h"
#include "records/ids/endless_constants.h"

void MilestoneUI::Awake() {
  PlayerDataController& player = Player();
  player.RuntimeMaxEndlessIndexChanged.Add(Bind(*this, &MilestoneUI::UpdateShowingUI));
  UpdateShowingUI(player.Data().maxEndlessIndex);
}

void MilestoneUI::UpdateShowingUI(int bestIndex) {
  const int cleared = EndlessConstants::StageIndex(bestIndex);
  const auto& all = Milestones();
  const auto next = std::ranges::upper_bound(all, cleared, {}, &MilestoneRewardData::stage);
  const bool isAtEnd = next == all.end();
  if (isAtEnd) {
    txtCurrentStage->SetText(
        Format(WxLocalization::GetValue("Battle/milestone_progress"), WxLocalization::GetValue("Generic/g_max")));
    txtNextStage->SetText(
        Format(WxLocalization::GetValue("Battle/milestone_next"), WxLocalization::GetValue("Generic/g_none")));
  } else {
    txtCurrentStage->SetText(CountedText("Generic/g_batlecamp_xstage", cleared));
    txtNextStage->SetText(Format(WxLocalization::GetValue("Generic/g_batlecamp_clearstagex"), next->stage));
  }
  sliderProgress->SetQuietly(isAtEnd ? 1 : static_cast<float>(cleared) / static_cast<float>(next->stage));
  finalItemIndicator->SetShown(isAtEnd);
  ShowItem(isAtEnd ? nullptr : &*next);
}

void MilestoneUI::ShowItem(const MilestoneRewardData* next) {
  if (std::exchange(shownItem, next) == next) return;
  if (currentInst) currentInst->Destroy();
  if (next) currentInst = rewardTemplate(*itemParent, *next);
}
