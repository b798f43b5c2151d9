#include "scenes/progress/milestone_popup.h"

#include "core/dialogs/default_button.h"
#include "meta/milestones/milestone_controller.h"
#include "meta/milestones/milestone_popup.h"
#include "scenes/parts/dialogs.h"
#include "scenes/parts/parts.h"
#include "scenes/progress/milestone_reward.h"

void BuildMilestonePopup(Node& scene, MilestoneController& milestones) {
  auto [popup, box] = parts::AddDialog<MilestonePopup>(scene, {.awning = Paint::Sun, .isClosable = false});
  popup.txtDetails =
      parts::Text(box, {.at = {30, 36}, .size = {420, 44}, .style = parts::Aligned(parts::Title(), Align::Centre)});
  popup.itemParent = parts::PrizeView(box, {.at = {26, 87}, .size = {428, 288}});
  popup.rewardTemplate = AddMilestoneReward;
  Button& thanks = parts::Button(box, {.at = {110, 394},
                                       .size = {260, 68},
                                       .text = "Battle/thank_you",
                                       .onClick = Bind(popup, &MilestonePopup::CloseInstance),
                                       .sound = AudioId::SFX_GenericClosePress});
  thanks.node.Add<DefaultButton>();
  milestones.MilestoneReached.Add(Bind(popup, &MilestonePopup::OnMilestoneReached));
}
