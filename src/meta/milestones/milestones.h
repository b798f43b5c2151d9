#pragma once

#include <string>
#include <vector>

#include "cards/rewards/reward.h"
#include "records/ids/reward_ids.h"

class Node;
class Table;

// What the player gets for reaching a stage of the endless run for the first time.
struct MilestoneRewardData {
  // A world or a feature opens by itself: its milestone only announces it.
  bool IsCoreUnlock() const { return type == MilestoneRewardType::WorldUnlock || type == MilestoneRewardType::Feature; }
  void Resolve() const;  // Gives it.

  int stage = 0;
  MilestoneRewardType type = MilestoneRewardType::Gem;
  Reward reward{};  // Of all that open nothing.
  std::string icon{};
  std::string rewardName{};  // Of what opens.
};

// Builds the picture of what a milestone brings, in the middle of `parent`.
using MilestoneRewardTemplate = Node& (*)(Node& parent, const MilestoneRewardData& milestone);

using SO_MilestoneStaticData = std::vector<MilestoneRewardData>;  // In rising order of their stages.
const SO_MilestoneStaticData& Milestones();
SO_MilestoneStaticData ReadMilestones(const Table& table);
// The worlds and features that the player has not reached yet.
std::vector<MilestoneRewardData> CoreUnlocksLeft();
