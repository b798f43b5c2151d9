#pragma once

#include <string>

#include "core/dialogs/standard_ui.h"
#include "engine/base/event.h"

class Button;
class EndlessReward;
class Label;

// Asks whether the run shall end, and shows how its ideas add up.
class PrestigePopup : public StandardUI {
 public:
  // All of its ideas, in large letters: from a million on they are shortened.
  static std::string DescribeWorth(const EndlessReward& reward);
  // What the run has earned its ideas with, or what it takes to earn any.
  static std::string DescribeStages(const EndlessReward& reward);

  void Init(const EndlessReward& reward);
  void Show() { OnOpened(); }
  void Confirm();

  Event<> Confirmed;

  Ref<Label> totalReward, completedStages, completedStagesBonus, bonusPrestiges;
  Ref<Node> bonusPrestigesLabel;  // The second row of the sum.
  Ref<Label> txtConsequences;
  Ref<Node> sum;
  Ref<Node> nothingToGain;  // A warning.
  Rect sumOfOneRow, sumOfTwoRows;
  Ref<Button> btnConfirm;
};
