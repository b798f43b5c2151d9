#pragma once

#include <deque>

#include "core/ui/standard_ui.h"
#include "meta/progress/milestones.h"

class Label;

// Celebrates one milestone after the other, while the fight goes on behind it.
class MilestonePopup : public StandardUI {
 public:
  void OnMilestoneReached(const MilestoneRewardData& milestone);
  void CloseInstance() { OnClosed(); }

  void OnClosed() override;

  Ref<Label> txtDetails;
  Ref<Node> itemParent;
  MilestoneRewardTemplate rewardTemplate = nullptr;

 private:
  void OnTurn();
  Routine ShowAll();
  void ShowInstance(const MilestoneRewardData& milestone);

  std::deque<MilestoneRewardData> currentList;
  Ref<Node> currentInst;
  bool showing = false;  // Or waiting for its turn.
  bool isOpen = false;
};
