#include "modes/endless/endless_reward.h"

// Whole divisions: extra ideas come in steps of 5, 30 and 50 stages.
int PrestigeRewardComposer::GetRewardCountByStageCompleted(int completedCount) {
  constexpr int GrowthStage = 1000;
  constexpr double GrowthPerStage = 0.000125f;
  if (completedCount < FirstStage) return 0;
  const int base = completedCount - (FirstStage - 1);
  const int ideas = base + 7 * (completedCount / FirstStage - 1) + 15 * (completedCount / 50) + base / 5;
  if (completedCount < GrowthStage) return ideas;
  return static_cast<int>(ideas * ((completedCount - GrowthStage) * GrowthPerStage + 1));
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
