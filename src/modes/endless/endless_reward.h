#pragma once

#include "engine/base/event.h"

namespace PrestigeRewardComposer {
constexpr int MilestoneStage = 30;  // A shorter run is worth nothing.
constexpr int SecondMilestoneStage = 50;
constexpr int ThirdMilestoneStage = 1000;
constexpr int MiniMilestoneStage = 5;
constexpr int MilestoneMultiplier = 7;
constexpr int SecondMilestoneMultiplier = 15;
constexpr double ThirdMilestoneMultiplier = 0.000125f;  // A float on purpose: a hair more than the double.
constexpr int MiniMilestoneMultiplier = 1;

int GetRewardCountByStageCompleted(int completedCount);  // Ideas.
}  // namespace PrestigeRewardComposer

// What a prestige would pay now for the stages that the run has completed.
class EndlessReward {
 public:
  bool SetCompletedStages(int value);  // True when the count has changed.
  int CompletedStages() const { return completedStages; }

  int CompletedStagesBonus() const { return PrestigeRewardComposer::GetRewardCountByStageCompleted(completedStages); }
  int GetTotalReward() const { return CompletedStagesBonus(); }
  int GetExtraPrestigesReward() const { return ExtraOf(GetTotalReward()); }
  int GetTotalRewardWithExtra() const { return GetTotalReward() + GetExtraPrestigesReward(); }
  bool HasExtraPrestigesReward() const { return extraShare != 0; }
  void SetExtraPrestigesReward(double percent);
  int ExtraOf(int reward) const { return static_cast<int>(extraShare * reward); }

  Event<> RewardValueChanged;

 private:
  int completedStages = 0;
  double extraShare = 0;
};
