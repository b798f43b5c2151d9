#pragma once

#include "records/number/number.h"
#include "records/stored/date_time.h"

// What the player has done in all this time.
struct CareerStatsData {
  double totalIdeaEarned = 0;
  double totalStoneEarned = 0;
  double totalGemEarned = 0;
  double totalPrestigeCount = 0;
  double totalPlayerTap = 0;
  DateTime startTime = DateTime::Now();
  TimeSpan totalPlaytime{};
  int highestEndlessStage = 0;
  int adsDawgClicked = 0;
  int highestPlayerLevel = 0;
  Number highestDamageDealt = {};
  double totalEnemyKilled = 0;
  double totalBossKilled = 0;
  double totalDailyMissionCompleted = 0;
  double totalBossChallengeCompleted = 0;
  double totalTapChallengeCompleted = 0;
  Number totalTapChallengeScore = {};
  Number highestTapChallengeScore = {};
  Number claimedTapChallengeScore = {};

  static void Fields(auto& record, auto field) {
    field("totalIdeaEarned", record.totalIdeaEarned);
    field("totalStoneEarned", record.totalStoneEarned);
    field("totalGemEarned", record.totalGemEarned);
    field("totalPrestigeCount", record.totalPrestigeCount);
    field("totalPlayerTap", record.totalPlayerTap);
    field("startTime", record.startTime);
    field("totalPlaytime", record.totalPlaytime);
    field("highestEndlessStage", record.highestEndlessStage);
    field("adsDawgClicked", record.adsDawgClicked);
    field("highestPlayerLevel", record.highestPlayerLevel);
    field("highestDamageDealt", record.highestDamageDealt);
    field("totalEnemyKilled", record.totalEnemyKilled);
    field("totalBossKilled", record.totalBossKilled);
    field("totalDailyMissionCompleted", record.totalDailyMissionCompleted);
    field("totalBossChallengeCompleted", record.totalBossChallengeCompleted);
    field("totalTapChallengeCompleted", record.totalTapChallengeCompleted);
    field("totalTapChallengeScore", record.totalTapChallengeScore);
    field("highestTapChallengeScore", record.highestTapChallengeScore);
    field("claimedTapChallengeScore", record.claimedTapChallengeScore);
  }
};
