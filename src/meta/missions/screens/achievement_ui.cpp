#include "meta/missions/screens/achievement_ui.h"

#include "core/texts/text_sections.h"
#include "core/texts/wx_localization.h"
#include "engine/text/label.h"
#include "meta/missions/achievement_controller.h"
#include "meta/missions/screens/mission_item.h"

void AchievementUI::Start() {
  currentPooler.Init(*currentMissionParent, missionItemPrefab);
  AchievementController* controller = AchievementController::Instance();
  if (!controller) return;
  const Callback<> refresh = Bind(*this, &AchievementUI::AchievementRuntimeChanged);
  WxLocalization::LanguageChanged().Add(refresh);
  controller->RuntimeChanged.Add(refresh);
  controller->NotifyOnDataLoaded(refresh);
}

void AchievementUI::AchievementRuntimeChanged() {
  if (IsVisible()) UpdateView();
}

void AchievementUI::UpdateView() {
  const AchievementController& controller = *AchievementController::Instance();
  currentItems.clear();
  for (const AchievementData* row : controller.GetTryingMissions()) {
    auto* item = currentPooler.GetObjectAt<MissionItem>(static_cast<int>(currentItems.size()));
    if (!item) item = currentPooler.GetDuvaObject<MissionItem>([this](auto& made) { OnNewMissionItemCreated(made); });
    currentItems.emplace_back(item);
    const MissionRuntime& mission = *row->MyRuntime;
    item->InitVisual({.id = row->Id,
                      .detailInfo = mission.GetDetailInfo(),
                      .progress = mission.GetDetailProgress(),
                      .cleared = mission.Completed()});
    item->SetDescriptionKey(row->data.lkDescription);
    item->InitReward(row->data.reward);
  }
  UpdateListDesc();
  currentPooler.ReturnFrom(static_cast<int>(currentItems.size()));
  refAllDone->SetShown(currentItems.empty());
  txtStarCount->SetText("x" + std::to_string(controller.GetClaimedMissions().size()));
  claimAvailable->SetShown(controller.ClaimableCount() > 0);
}

void AchievementUI::UpdateListDesc() {
  for (size_t i = 0; const AchievementData* row : AchievementController::Instance()->GetTryingMissions()) {
    MissionItem& item = *currentItems.at(i++);
    const std::string& format = WxLocalization::GetValue(WxLocalization::AchievementDesc + item.lkDescription);
    item.SetDescriptionValue(row->MyRuntime->GetDescription(format));
  }
}

void AchievementUI::OnNewMissionItemCreated(MissionItem& item) {
  item.Claimed.Add(Bind(*this, &AchievementUI::OnAchievementClaimed));
}

void AchievementUI::OnAchievementClaimed(int id) { AchievementController::Instance()->ClaimAchievement(id); }
