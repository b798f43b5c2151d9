#pragma once

#include "core/util/object_pool.h"
#include "meta/missions/screens/mission_ui.h"

class Label;
class MissionItem;

// The achievements on offer, and a star for each that has been claimed.
class AchievementUI : public MissionUI {
 public:
  void UpdateView();
  const std::vector<Ref<MissionItem>>& CurrentItems() const { return currentItems; }

  Node::Builder missionItemPrefab;
  Ref<Node> currentMissionParent, refAllDone;
  Ref<Label> txtStarCount;

  void Start() override;

 private:
  void AchievementRuntimeChanged();
  void UpdateListDesc();
  void OnNewMissionItemCreated(MissionItem& item);
  void OnAchievementClaimed(int id);

  std::vector<Ref<MissionItem>> currentItems;
  ObjectPoolController currentPooler;
};
