#include "meta/progress/career_stats_manager.h"

#include "data/player_data_controller.h"
#include "records/ids/endless_constants.h"

void CareerStatsManager::Start() {
  PlayerDataController& player = *PlayerDataController::Instance();
  player.RuntimeMaxEndlessIndexChanged.Add(Bind(*this, &CareerStatsManager::MaxEndlessIndexChanged));
  MaxEndlessIndexChanged(player.Data().maxEndlessIndex);
}

void CareerStatsManager::MaxEndlessIndexChanged(int index) {
  PlayerDataController::Instance()->Data().careerStatsData.highestEndlessStage =
      EndlessConstants::StageIndex(index) + 1;
}

void CareerStatsManager::PrestigeActivated() {
  ++PlayerDataController::Instance()->Data().careerStatsData.totalPrestigeCount;
}
