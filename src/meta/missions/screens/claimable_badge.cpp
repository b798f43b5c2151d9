#include "meta/missions/screens/claimable_badge.h"

#include "engine/text/label.h"
#include "meta/missions/achievement_controller.h"
#include "meta/missions/daily_mission_controller.h"

ClaimableBadge::ClaimableBadge(Label& count) : txtCount(count) {}

void ClaimableBadge::Start() {
  if (!AchievementController::Instance() || !DailyMissionController::Instance()) return;
  AchievementController::Instance()->RuntimeChanged.Add(Bind(*this, &ClaimableBadge::MarkStale));
  DailyMissionController::Instance()->RuntimeChanged.Add(Bind(*this, &ClaimableBadge::MarkStale));
  MarkStale();
}

void ClaimableBadge::Update(float) {
  if (!std::exchange(isStale, false)) return;
  const int count =
      AchievementController::Instance()->ClaimableCount() + DailyMissionController::Instance()->ClaimableCount();
  const std::string text = count > 0 ? std::to_string(count) : "";
  if (text != txtCount->Text()) txtCount->SetText(text);
}
