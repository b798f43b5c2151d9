#pragma once

#include "engine/base/event.h"

namespace PrestigeRewardComposer {
// A shorter run is worth nothing.
constexpr int FirstStage = 30;

int GetRewardCountByStageCompleted(int completedCount);  // Ideas.
}  // namespace PrestigeRewardComposer

// What a prestige would pay now for the stages that the run has completed.
class EndlessReward {
 public:
  bool SetCompletedStages(int value);  // True when the count has changed.
  int CompletedStages() const { return completedStages; }

  int GetTotalReward() const { return PrestigeRewardComposer::GetRewardCountByStageCompleted(completedStages); }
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
