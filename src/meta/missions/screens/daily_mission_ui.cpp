#include "meta/missions/screens/daily_mission_ui.h"

#include "core/constants/game_constant_data.h"
#include "core/dialogs/click_guard.h"
#include "core/texts/text_sections.h"
#include "core/texts/wx_localization.h"
#include "core/util/time_text.h"
#include "data/calendar.h"
#include "engine/base/format.h"
#include "engine/text/label.h"
#include "meta/missions/daily_mission_controller.h"
#include "meta/missions/screens/daily_mission_streak_reward_item.h"
#include "meta/missions/screens/mission_item.h"

void DailyMissionUI::Start() {
  controller = DailyMissionController::Instance();
  if (!controller) return;
  CreateItems();
  UpdateRemainingText(Calendar::TimeUntilReset());
  controller->RuntimeChanged.Add(Bind(*this, &DailyMissionUI::DailyMissionRuntimeChanged));
  controller->StreakRewardChanged.Add(Bind(*this, &DailyMissionUI::StreakRewardChanged));
  controller->RemainingTimeChanged.Add(Bind(*this, &DailyMissionUI::UpdateRemainingText));
  Calendar::Instance()->DayBegan.Add(Bind(*this, &DailyMissionUI::OnDayBegan));
  controller->NotifyOnDataLoaded(Bind(*this, &DailyMissionUI::DailyMissionRuntimeChanged));
  controller->NotifyOnDataLoaded(Bind(*this, &DailyMissionUI::StreakRewardChanged));
}

void DailyMissionUI::CreateItems() {
  for (int i = 0; i < GameConstantData::DailyMissionCount; ++i) {
    auto& item = *currentMissionParent->Build("mission", missionItemPrefab).Get<DailyMissionItem>();
    item.InitRerollVisual(controller->staticData.rerollCost);
    item.Claimed.Add(Bind(*controller, &DailyMissionController::ClaimDailyMission));
    item.Rerolled.Add(Bind(*controller, &DailyMissionController::RerollDailyMission));
    currentItems.emplace_back(item);
  }
  for (const DailyMissionStreakData& row : controller->staticData.streakData) {
    Node& day = streakItemParent->Build("streak day", dailyMissionStreakPrefab);
    const float scale = streakRewardBaseScale + streakRewardScaleIncreasePerIndex * static_cast<float>(row.index);
    day.scale = {scale, scale};
    currentStreakItems.emplace_back(day.Get<DailyMissionStreakRewardItem>());
  }
}

void DailyMissionUI::DailyMissionRuntimeChanged() {
  if (IsVisible()) UpdateView();
}

// A click that was meant for yesterday's mission must not pay for swapping today's.
void DailyMissionUI::OnDayBegan() {
  if (IsVisible()) SwallowLateClicks(currentMissionParent->WorldBox());
}

void DailyMissionUI::StreakRewardChanged() {
  if (IsVisible()) UpdateStreakRewardView();
}

void DailyMissionUI::UpdateView() {
  const auto& missions = controller->DailyMissionRuntimes();
  for (size_t i = 0; i < currentItems.size(); ++i) {
    DailyMissionItem& item = *currentItems[i];
    item.node.SetShown(i < missions.size());
    if (i >= missions.size()) continue;
    const MissionRuntime& mission = *missions[i];
    const MissionData& data = *controller->GetMissionData(mission.id);
    const std::string& format = WxLocalization::GetValue(WxLocalization::DailyMissionDesc + data.lkDescription);
    item.InitVisual({.id = static_cast<int>(i),
                     .description = mission.GetDescription(format),
                     .detailInfo = mission.GetDetailInfo(),
                     .progress = mission.GetDetailProgress(),
                     .cleared = mission.Completed(),
                     .claimed = mission.claimed});
    item.InitReward(data.reward);
  }
  claimAvailable->SetShown(controller->ClaimableCount() > 0);
}

void DailyMissionUI::UpdateStreakRewardView() {
  const DailyMissionStreakRuntime& streak = controller->DailyMissionStreak();
  for (size_t i = 0; const DailyMissionStreakData& row : controller->staticData.streakData) {
    DailyMissionStreakRewardItem& item = *currentStreakItems[i++];
    item.Init(row.index, row.reward);
    item.SetToClaimed(streak.IsAlreadyClaimed(row.index));
  }
  txtCurrentStreak->SetText(std::to_string(streak.index));
}

void DailyMissionUI::UpdateRemainingText(TimeSpan remaining) {
  txtRemainingTime->SetText(Format(WxLocalization::GetValue("Missions/new_in"), HoursText(remaining)));
}
