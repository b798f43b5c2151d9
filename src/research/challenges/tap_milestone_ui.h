#pragma once

#include "engine/scene/node.h"

class Beckon;
class Button;
class Image;
class Label;
class Number;
class Slider;
struct TCU_MilestoneRewardData;

// The next reward for a high score, and how far the player has come towards it.
class TapMilestoneUi : public Component {
 public:
  void UpdateShowingUI(const TCU_MilestoneRewardData& milestone, const Number& best, bool unlocked);
  void ShowFinalUi();

  Ref<Node> itemParent, finalItemIndicator;
  Ref<Image> iconImage;
  Ref<Label> txtCount, txtNextStage, txtCurrentStage;
  Ref<Slider> sliderProgress;
  Ref<Beckon> canClaimEffect;
  Ref<Button> claimRewardButton;
};
