#pragma once

#include <optional>
#include <string>
#include <vector>

#include "cards/rewards/reward.h"
#include "records/ids/mission_ids.h"

class MissionRuntime;
class Table;

struct MissionReward : Reward {
  // Pays at once, through the gift popup. The callback runs when the player has collected the gift there.
  void Claim(Callback<> onClaimed) const;
};

struct MissionData {
  MissionId id = MissionId::Undefined;
  std::string lkDescription{};  // Without its section.
  MissionReward reward{};
};

struct SO_MissionStaticData {
  std::vector<MissionData> data;

  const MissionData* GetData(MissionId id) const;  // None is logged.
};

struct AchievementData {
  MissionData data;
  std::vector<double> values;              // The first is the target: a count, a wave index or a card.
  std::vector<MissionId> requiredClaimed;  // It is offered when all of these have been claimed.
  // Set by the controller:
  int Id = 0;  // Its place in the list of missions.
  Ref<MissionRuntime> MyRuntime{};
};

struct SO_AchievementStaticData {
  std::vector<AchievementData> data;
};

struct DailyMissionData {
  MissionData data;
  std::vector<double> values;
  int minEndlessIndex = 0;  // Drawn for a player whose best wave is at least the one before this.
};

struct DailyMissionStreakData {
  int index = 0;  // The day, from 1.
  Reward reward{};
};

struct SO_DailyMissionStaticData {
  std::vector<DailyMissionData> data;
  std::vector<DailyMissionStreakData> streakData;
  int rerollCost = 0;  // Gems.
};

// A row that cannot be used is named and left out.
SO_AchievementStaticData ReadAchievements(const Table& table);
SO_DailyMissionStaticData ReadDailyMissions(const TableRow& file);
const SO_AchievementStaticData& AchievementTable();
const SO_DailyMissionStaticData& DailyMissionTable();
