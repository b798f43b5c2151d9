#pragma once

#include <vector>

#include "engine/scene/component.h"

class Image;
class Label;
struct Reward;

// A day of the streak with its reward.
class DailyMissionStreakRewardItem : public Component {
 public:
  void Init(int day, const Reward& reward);
  void SetToClaimed(bool claimed);

  Ref<Label> txtDay, txtRewardValue;
  Ref<Image> imgIcon;
  std::vector<Ref<Label>> txtColorizeTargets;
};
