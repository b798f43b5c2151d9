#pragma once

#include <deque>

#include "core/dialogs/standard_ui.h"
#include "meta/milestones/milestones.h"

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
  bool ProcShow();  // The next one, if there is one.
  void ShowStuff(const MilestoneRewardData& milestone);
  Routine ShowInstance();
  void CloseInstanceDone();

  std::deque<MilestoneRewardData> currentList;
  Ref<Node> currentInst;
  bool showing = false;  // Or waiting for its turn.
  bool isOpen = false;
};
