#pragma once

#include <string>
#include <vector>

#include "core/animated/tween_object.h"

class EndlessGameplay;
class Image;
class Label;
class StandardUI;
struct MilestoneRewardData;

// A row in the list of what is still to open.
struct MilestoneReminderListItem {
  void Set(const MilestoneRewardData& unlock) const;

  Ref<Node> row;
  Ref<Image> imgIcon;
  Ref<Label> txtDescTarget, txtAtStage;
};

// Tells now and then which world or feature opens next. Pressed, it lists those that are still to come. It is silent
// while its node is hidden.
class MilestoneReminder : public TweenObject {
 public:
  explicit MilestoneReminder(EndlessGameplay& run);

  void OnEndlessIndexChanged(int index);
  void OnPlayerMaxEndlessIndexChanged(int) { KeepUp(); }
  void OnGameInitiated() { TryShowReminder(); }
  void TryShowReminder();
  void ReminderClicked() { ShowList(); }
  void ShowList();
  static bool HasCoreUnlocksLeft();

  void Start() override;
  void OnHidden() override;

  Ref<Node> rootGameplay;  // The banner. It slides in from the left edge.
  Ref<Image> imgIcon;
  Ref<Label> txtDescStagesLeft, txtDescTarget;

  Ref<StandardUI> rootList;
  std::vector<MilestoneReminderListItem> itemList;
  Ref<Node> refNoFeatureLeft;

 private:
  void KeepUp();
  void SetReminderWithData(const MilestoneRewardData& unlock);
  void SetReminder(const std::string& icon, int stagesLeft, const std::string& name);
  Routine ShowReminder();
  void HideReminderDone();
  void SlideTo(float x);

  Ref<EndlessGameplay> mode;
};
