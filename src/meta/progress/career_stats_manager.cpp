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

void CareerStatsManager::CompleteTapChallenge(const Number& newScore) {
  CareerStatsData& stats = PlayerDataController::Instance()->Data().careerStatsData;
  ++stats.totalTapChallengeCompleted;
  stats.highestTapChallengeScore = std::max(stats.highestTapChallengeScore, newScore);
  stats.totalTapChallengeScore += newScore;
  PlayerDataController::Instance()->Save(stats);
}

void CareerStatsManager::UpdateClaimedTapChallengeScore(const Number& highscore) {
  CareerStatsData& stats = PlayerDataController::Instance()->Data().careerStatsData;
  stats.claimedTapChallengeScore = highscore;
  PlayerDataController::Instance()->Save(stats);
}
