#include "meta/progress/milestones.h"

#include <algorithm>

#include "core/shell/game_constants.h"
#include "data/player_data_controller.h"
#include "engine/base/table.h"
#include "records/ids/endless_constants.h"

namespace {

// What is simply counted.
struct Supply {
  MilestoneRewardType type;
  std::string_view icon;
  AdditionOperationResult (PlayerDataController::*add)(int);
};
constexpr Supply Supplies[] = {
    {MilestoneRewardType::Gem, GameConstants::GemIcon, &PlayerDataController::AddToGem},
    {MilestoneRewardType::Idea, GameConstants::IdeaIcon, &PlayerDataController::AddToIdea},
    {MilestoneRewardType::BookNeutral, "icon/books/neutral", &PlayerDataController::AddToBookNeutral},
    {MilestoneRewardType::BookEpic, "icon/books/epic", &PlayerDataController::AddToBookEpic},
    {MilestoneRewardType::BookLegendary, "icon/books/legendary", &PlayerDataController::AddToBookLegendary},
    {MilestoneRewardType::BookZhuangBi, "icon/books/top", &PlayerDataController::AddToBookZhuangBi},
};

const Supply* SupplyOf(MilestoneRewardType type) {
  const auto supply = std::ranges::find(Supplies, type, &Supply::type);
  return supply == std::end(Supplies) ? nullptr : supply;
}

MilestoneRewardData ReadMilestone(const TableRow& row) {
  MilestoneRewardData milestone{.stage = row.Int("stage"), .type = row.Enum<MilestoneRewardType>("type")};
  if (milestone.type == MilestoneRewardType::Card) {
    milestone.card = row.Enum<CardId>("card");
    milestone.count = row.Int("count", 1);
  } else if (milestone.type == MilestoneRewardType::WorldUnlock) {
    const auto world = row.Enum<CardFaction>("world");
    milestone.icon = "icon/factions/" + std::to_string(ToInt(world));
    milestone.rewardName = "FactionName/" + ToName(world);
  } else if (milestone.type == MilestoneRewardType::Feature) {
    milestone.icon = row.Text("icon");
    milestone.rewardName = row.Text("name");
  } else if (const Supply* supply = SupplyOf(milestone.type)) {
    milestone.icon = supply->icon;
    milestone.count = row.Int("count");
  } else {
    row.Complain("type", "is nothing that a milestone can give");
  }
  return milestone;
}

}  // namespace

void MilestoneRewardData::Resolve() const {
  PlayerDataController& player = *PlayerDataController::Instance();
  if (type == MilestoneRewardType::Card) return player.AddCard(card, count);
  if (const Supply* supply = SupplyOf(type)) (void)(player.*supply->add)(count);  // Adding is never refused.
}

const std::vector<MilestoneRewardData>& Milestones() {
  static const std::vector<MilestoneRewardData> milestones = ReadMilestones(ReadTable("meta/milestones.json", "stage"));
  return milestones;
}

std::vector<MilestoneRewardData> ReadMilestones(const Table& table) {
  std::vector<MilestoneRewardData> milestones;
  for (const TableRow& row : table) {
    MilestoneRewardData milestone = ReadMilestone(row);
    if (!milestones.empty() && milestone.stage < milestones.back().stage) row.Complain("stage", "comes too late");
    milestones.push_back(std::move(milestone));
  }
  return milestones;
}

std::vector<MilestoneRewardData> CoreUnlocksLeft() {
  const int best = EndlessConstants::StageIndex(PlayerDataController::Instance()->Data().maxEndlessIndex);
  std::vector<MilestoneRewardData> left;
  std::ranges::copy_if(Milestones(), std::back_inserter(left), [best](const MilestoneRewardData& milestone) {
    return milestone.IsCoreUnlock() && milestone.stage > best;
  });
  return left;
}
