#include "modes/endless/endless_reward.h"

// Whole divisions: extra ideas come in steps of 5, 30 and 50 stages.
int PrestigeRewardComposer::GetRewardCountByStageCompleted(int completedCount) {
  if (completedCount < MilestoneStage) return 0;
  const int base = completedCount - (MilestoneStage - 1);
  const int first = MilestoneMultiplier * (completedCount / MilestoneStage - 1);
  const int second = SecondMilestoneMultiplier * (completedCount / SecondMilestoneStage);
  const int mini = MiniMilestoneMultiplier * (base / MiniMilestoneStage);
  const int ideas = base + first + second + mini;
  if (completedCount < ThirdMilestoneStage) return ideas;
  return static_cast<int>(ideas * ((completedCount - ThirdMilestoneStage) * ThirdMilestoneMultiplier + 1));
}

bool EndlessReward::SetCompletedStages(int value) {
  if (value < 0) return false;
  const bool hasChanged = value != completedStages;
  completedStages = value;
  RewardValueChanged.Raise();
  return hasChanged;
}

void EndlessReward::SetExtraPrestigesReward(double percent) {
  extraShare = percent / 100;
  RewardValueChanged.Raise();
}
