#include "scenes/progress/milestone_bar.h"

#include "meta/milestones/milestone_ui.h"
#include "scenes/parts/parts.h"
#include "scenes/progress/milestone_reward.h"

namespace {

Node& AddTrophy(Node& parent, float size) {
  return parts::Icon(parent, (parent.size - Vec2{size, size}) * 0.5f, size, "icon/ui/arena").node;
}

}  // namespace

MilestoneUI& AddMilestoneBar(Node& block) {
  constexpr float Left = 28, Width = 524;
  Node& paper = parts::Paper(block, {.at = {15, 14}, .size = {898, 300}});
  auto& bar = paper.Add<MilestoneUI>();
  bar.txtNextStage = parts::Text(paper, {.at = {Left, 34}, .size = {Width, 40}, .style = parts::Title(28, tint::Ink)});
  bar.txtCurrentStage =
      parts::Text(paper, {.at = {Left, 76}, .size = {Width, 28}, .style = parts::Body(18, tint::OnPaper)});
  bar.sliderProgress = parts::Bar(paper, {.at = {Left, 118}, .size = {Width, 34}, .colour = Paint::Sun});
  parts::Rule(paper, {Left, 184}, Width);
  parts::Text(paper, {.at = {Left, 200},
                      .size = {Width, 60},
                      .text = "Battle/milestones_stay",
                      .style = parts::Reading(tint::OnPaper)});
  bar.itemParent = parts::PrizeView(paper, {.at = {580, 13}, .size = {304, 270}});
  bar.rewardTemplate = AddComingMilestoneReward;
  bar.finalItemIndicator = AddTrophy(*bar.itemParent, 160);
  return bar;
}

MilestoneUI& AddMilestoneStrip(Node& block) {
  constexpr Vec2 At{19, 6}, Line{746, 34};
  Node& paper = parts::Paper(block, {.at = {15, 13}, .size = {898, 86}});
  auto& bar = paper.Add<MilestoneUI>();
  bar.txtCurrentStage = parts::Text(paper, {.at = At, .size = Line, .style = parts::Title(20, tint::Ink)});
  bar.txtNextStage = parts::Text(
      paper, {.at = At, .size = Line, .style = parts::Aligned(parts::Title(20, tint::OnPaper), Align::Right)});
  bar.sliderProgress = parts::Bar(paper, {.at = {At.x, 43}, .size = {Line.x, 26}, .colour = Paint::Sun});
  bar.itemParent = paper.AddChild("next reward");
  bar.itemParent->SetBox({786, 6, 72, 72});
  bar.rewardTemplate = AddSmallMilestoneReward;
  bar.finalItemIndicator = AddTrophy(*bar.itemParent, 64);
  return bar;
}
