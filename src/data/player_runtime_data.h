#pragma once

#include <memory>
#include <string>
#include <vector>

#include "data/player_bound.h"
#include "records/ids/artifact_ids.h"
#include "records/ids/research_ids.h"
#include "records/stored/battle_chest.h"
#include "records/stored/card_upgrade_point.h"
#include "records/stored/career_stats_data.h"
#include "records/stored/date_time_and_value.h"
#include "records/stored/mission_records.h"
#include "records/stored/ordered_map.h"
#include "records/stored/pet_data.h"
#include "records/stored/progress_records.h"

using Deck = std::vector<CardId>;
// Shared with the missions that count on them.
using MissionList = std::vector<std::shared_ptr<MissionRecord>>;

// The balances, and how far the player has come. Each needs its row in data/player_numbers.cpp.
struct PlayerNumbers {
  int idea = 0;
  int stone = 0;
  int gem = 0;
  int pizzaSlice = 0;
  int bookNeutral = 0;
  int bookEpic = 0;
  int bookLegendary = 0;
  int bookZhuangBi = 0;
  int petFood = 0;
  int tutorialIndex = 0;
  int bossTicket = 0;
  int maxEndlessIndex = 0;
};

// Everything that the player owns and has reached.
struct PlayerRuntimeData : PlayerNumbers {
  std::string playerName = "guest";
  std::string recoveryCode = "N/A";
  int endlessDeckId = 0;
  int favouriteDeckId = 0;

  OrderedMap<ArtifactId, int> artifactsDict;         // Levels
  OrderedMap<TapChallengeUpgradeType, int> tcuDict;  // Levels
  OrderedMap<CardId, int> cardsDict;                 // Copies
  std::vector<Deck> decksList;
  OrderedMap<ChallengeId, ChallengeProgress> challengeProgressDict;
  OrderedMap<CardPackId, CardPackProgress> cardPackProgressDict;
  OrderedMap<CardId, CardUpgradePoint> cardUpgradePointDict;
  OrderedMap<TutorialShownLockId, TutorialShownLock> tutorialShownLockDict;
  MissionList achievementData;
  MissionList dailyMission;
  std::vector<BattleChestRuntime> battleChest;
  OrderedMap<DateTimeAndValueEnum, DateTimeAndValueClass> dtavDict;
  std::vector<Deck> arenaOffenseBoard;
  std::vector<PetData> petDataList;
  std::vector<HeroesChallengeChapterRunData> heroesChallengeData;
  DailyMissionStreakRuntime dailyMissionStreak;
  CareerStatsData careerStatsData;
  PlayerBound bounds;
};
