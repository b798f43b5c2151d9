#pragma once

#include "cards/rewards/reward.h"
#include "engine/scene/component.h"

class CardUI;
class Image;
class Label;

// One reward on the panel of a won challenge. A card shows itself, all else its icon.
class ChallengeRewardsItemUI : public Component {
 public:
  void Init(const Reward& reward, const std::string& caption);

  Ref<Image> imgIcon;
  Ref<CardUI> card;
  Ref<Label> txtLabel, txtCaption;
};
