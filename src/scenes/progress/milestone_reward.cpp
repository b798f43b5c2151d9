#include "scenes/progress/milestone_reward.h"

#include "core/texts/wx_localization.h"
#include "engine/base/format.h"
#include "engine/scene/node.h"
#include "meta/milestones/milestones.h"
#include "scenes/parts/parts.h"

namespace {

parts::Words CountOf(const Reward& given) {
  const bool isLevel = given.kind == RewardKind::Artifact;
  return parts::Fixed(isLevel ? Format(WxLocalization::GetValue("Generic/g_lvx"), given.count)
                              : RewardCountText(given));
}

std::string NameOf(const MilestoneRewardData& milestone) {
  return milestone.IsCoreUnlock() ? WxLocalization::GetValue(milestone.rewardName) : RewardName(milestone.reward);
}

void AddName(Node& reward, const std::string& name) {
  parts::Text(reward, {.at = {-190, 56}, .size = {380, 40}, .text = parts::Fixed(name), .style = parts::OnFace(28)});
}

void AddCount(Node& reward, Vec2 middle, const Reward& given) {
  Label& badge = parts::GainBadge(reward, middle, CountOf(given));
  badge.node.Parent()->scale = {1.7f, 1.7f};
}

Node& AddReward(Node& parent, const MilestoneRewardData& milestone, const char* unlockText) {
  Node& reward = parent.AddChild("reward");
  reward.position = parent.size * 0.5f;
  if (milestone.IsCoreUnlock()) {
    parts::Icon(reward, {-80, -112}, 160, milestone.icon);
    AddName(reward, Format(WxLocalization::GetValue(unlockText), NameOf(milestone)));
  } else if (milestone.reward.card == NoCard) {
    parts::Icon(reward, {-80, -112}, 160, milestone.icon);
    AddCount(reward, {78, 26}, milestone.reward);
    AddName(reward, NameOf(milestone));
  } else {
    parts::CardFace(reward, {-68, -112}, 136, milestone.reward.card);
    AddCount(reward, {72, 82}, milestone.reward);
  }
  return reward;
}

}  // namespace

Node& AddMilestoneReward(Node& parent, const MilestoneRewardData& milestone) {
  return AddReward(parent, milestone, "Battle/unlocked");
}

Node& AddComingMilestoneReward(Node& parent, const MilestoneRewardData& milestone) {
  return AddReward(parent, milestone, "Battle/will_unlock");
}

Node& AddSmallMilestoneReward(Node& parent, const MilestoneRewardData& milestone) {
  const float size = parent.size.x;
  Node& reward = parent.AddChild("reward");
  reward.size = parent.size;
  if (milestone.reward.card != NoCard) {
    parts::Thumbnail(reward, {}, size, milestone.reward.card);
  } else {
    parts::Icon(reward, {}, size, milestone.icon);
  }
  if (!milestone.IsCoreUnlock()) {
    parts::GainBadge(reward, {size, size - 12}, CountOf(milestone.reward));
  }
  parts::HoverTooltip(reward, reward,
                      {.tip = {size / 2, size}, .text = parts::Fixed(NameOf(milestone)), .isBelow = true});
  return reward;
}
