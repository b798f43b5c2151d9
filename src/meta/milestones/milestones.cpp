/*
 * Reads the milestones of the endless run from their table, gives out what they bring and lists
 * the worlds and features still ahead. `Load` hands the table to `ReadMilestones`, which turns
 * each row into a milestone or drops it when its reward can't be read. `CoreUnlocksLeft` then
 * compares that list with the player's best stage.
 */
#include "meta/milestones/milestones.h"

#include <algorithm>

#include "core/texts/text_names.h"
#include "data/player.h"
#include "engine/draw/picture_names.h"
#include "engine/tables/table.h"
#include "records/ids/endless_constants.h"

namespace {

std::optional<MilestoneRewardData> ReadMilestone(const TableRow& row) {
  MilestoneRewardData milestone{.stage = row.Int("stage", {.least = 1, .most = 100'000}),
                                .type = row.Enum<MilestoneRewardType>("type")};
  // For a world, picture and name both follow from the enum: a world with the number 3 gets
  // "icon/factions/3". `reward` keeps its default, which is why `Resolve` must pass over such
  // milestones.
  if (milestone.type == MilestoneRewardType::WorldUnlock) {
    const auto world = row.Enum<CardFaction>("world");
    milestone.icon = "icon/factions/" + std::to_string(ToInt(world));
    milestone.rewardName = "WorldUnlock/" + ToName(world);
    TextNames().Check(row, "world", milestone.rewardName);
  } else if (milestone.type == MilestoneRewardType::Feature) {
    milestone.icon = PictureNames().Read(row, "icon");
    milestone.rewardName = TextNames().Read(row, "name");
  } else {
    const std::optional<Reward> reward = ReadReward(row);
    if (!reward) return std::nullopt;
    milestone.reward = *reward;
    milestone.icon = RewardIcon(*reward);
  }
  return milestone;
}

}  // namespace

// An artifact missing from the player's dictionary counts as not owned. With a `count` of 3, level
// 2 is not enough and level 3 is.
bool MilestoneRewardData::IsOwned() const {
  const int* level = Player().Data().artifactsDict.Find(reward.artifact);
  return level && *level >= reward.count;
}

void MilestoneRewardData::Resolve() const {
  if (!IsCoreUnlock()) GrantReward(reward);
}

SO_MilestoneStaticData SO_MilestoneStaticData::Load() {
  return ReadMilestones(ReadTable("meta/milestones.json", "stage"));
}

SO_MilestoneStaticData ReadMilestones(const Table& table) {
  SO_MilestoneStaticData milestones;
  for (const TableRow& row : table) {
    std::optional<MilestoneRewardData> milestone = ReadMilestone(row);
    if (!milestone) continue;
    auto& rows = milestones.data;
    // Two rows may share a stage. A row out of order is reported but still kept.
    if (!rows.empty() && milestone->stage < rows.back().stage) row.Complain("stage", "comes too late");
    rows.push_back(std::move(*milestone));
  }
  return milestones;
}

std::vector<MilestoneRewardData> CoreUnlocksLeft() {
  const int best = EndlessConstants::StageIndex(Player().Data().maxEndlessIndex);
  std::vector<MilestoneRewardData> left;
  std::ranges::copy_if(Milestones(), std::back_inserter(left), [best](const MilestoneRewardData& milestone) {
    // A milestone at the best stage itself has been reached, hence the strict comparison.
    return milestone.IsCoreUnlock() && milestone.stage > best;
  });
  return left;
}
