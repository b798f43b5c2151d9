#pragma once

#include <string>
#include <vector>

#include "cards/rewards/reward.h"
#include "engine/tables/from_tables.h"
#include "records/ids/reward_ids.h"

class Node;
class Table;

// What the player gets for reaching a stage of the endless run for the first time.
struct MilestoneRewardData {
  // A world or a feature opens by itself: its milestone only announces it.
  bool IsCoreUnlock() const { return type == MilestoneRewardType::WorldUnlock || type == MilestoneRewardType::Feature; }
  // An artifact may also have been crafted, or come from a row that has moved since.
  bool IsOwned() const;
  void Resolve() const;  // Gives it.

  int stage = 0;
  MilestoneRewardType type = MilestoneRewardType::Gem;
  Reward reward{};  // Of all that open nothing.
  std::string icon{};
  std::string rewardName{};  // Of what opens.
};

// Builds the picture of what a milestone brings, in the middle of `parent`.
using MilestoneRewardTemplate = Node& (*)(Node& parent, const MilestoneRewardData& milestone);

struct SO_MilestoneStaticData : FromTables<SO_MilestoneStaticData> {
  static SO_MilestoneStaticData Load();

  std::vector<MilestoneRewardData> data;  // In rising order of their stages.
};
SO_MilestoneStaticData ReadMilestones(const Table& table);
inline const std::vector<MilestoneRewardData>& Milestones() { return SO_MilestoneStaticData::Instance().data; }
// The worlds and features that the player has not reached yet.
std::vector<MilestoneRewardData> CoreUnlocksLeft();
