#pragma once

#include "engine/scene/component.h"
#include "meta/milestones/milestones.h"

class Label;
class Slider;

// How far the player's best run is on the way to the next milestone, and what that brings.
class MilestoneUI : public Component {
 public:
  void UpdateShowingUI(int bestIndex);

  void Awake() override;

  Ref<Label> txtCurrentStage, txtNextStage;
  Ref<Slider> sliderProgress;
  Ref<Node> itemParent;
  MilestoneRewardTemplate rewardTemplate = nullptr;
  Ref<Node> finalItemIndicator;  // In the reward's place after the last one.

 private:
  void ShowItem(const MilestoneRewardData* next);

  const MilestoneRewardData* shownItem = nullptr;
  Ref<Node> currentInst;
};
