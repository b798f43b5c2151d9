#pragma once

#include <vector>

#include "engine/scene/single.h"
#include "meta/missions/screens/mission_ui.h"
#include "records/stored/date_time.h"

class DailyMissionController;
class DailyMissionItem;
class DailyMissionStreakRewardItem;
class Label;

// The missions of the day under the days of the streak.
class DailyMissionUI : public MissionUI, public Single<DailyMissionUI> {
 public:
  void UpdateView();
  void UpdateStreakRewardView();

  float streakRewardBaseScale = 1, streakRewardScaleIncreasePerIndex = 0;
  Node::Builder missionItemPrefab, dailyMissionStreakPrefab;
  Ref<Node> currentMissionParent, streakItemParent;
  Ref<Label> txtCurrentStreak, txtRemainingTime;

  void Awake() override { BecomeInstance(*this); }
  void Start() override;

 private:
  void CreateItems();
  void DailyMissionRuntimeChanged();
  void OnDayBegan();
  void StreakRewardChanged();
  void UpdateRemainingText(TimeSpan remaining);

  Ref<DailyMissionController> controller;
  std::vector<Ref<DailyMissionItem>> currentItems;
  std::vector<Ref<DailyMissionStreakRewardItem>> currentStreakItems;
};
