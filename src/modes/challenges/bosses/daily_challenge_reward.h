#pragma once

#include "engine/scene/node.h"
#include "records/ids/reward_ids.h"

class Label;
class Slider;

// What one of the day's wins pays.
class RewardMarker : public Component {
 public:
  void Init(DropType type, double value, bool completed);

  Ref<Label> txtValue;
  Ref<Node> refCompleted;
  Ref<Node> refRoot;
  Vec2 completedScale{1, 1};
};

// The bar of the day's wins that pay gems.
class DailyChallengeReward : public Component {
 public:
  void Awake() override;
  void Init();

  std::vector<Ref<RewardMarker>> markers;  // One for each such win.
  Ref<Slider> sldrProgress;
  Ref<Label> txtCompleted;
};
