#pragma once

#include <string>
#include <vector>

#include "engine/scene/component.h"
#include "records/ids/reward_ids.h"

class TableRow;

// A day of the login cycle.
struct DailyRewardData {
  DailyRewardType type = DailyRewardType::Gem;
  int value = 0;  // How many.
  int grade = 0;  // Of books, or the rarity of a card: 0 to 3.
};

// Gives a day's reward through the gift popup.
class DailyReward : public Component {
 public:
  virtual void Resolve(const DailyRewardData& data) const = 0;
};

// How a type of reward looks, and what gives it.
struct DailyRewardAssetData {
  using Template = DailyReward& (*)(Node& parent);

  DailyRewardType type = DailyRewardType::Gem;
  std::string icon;
  Template addReward = nullptr;
};

struct SO_DailyRewardStaticData {
  std::vector<DailyRewardAssetData> asset;
  std::vector<DailyRewardData> data;  // The cycle. Each day has its asset.

  const DailyRewardAssetData* GetAsset(DailyRewardType type) const;
};

// A row that cannot be used is named and left out.
SO_DailyRewardStaticData ReadDailyRewards(const TableRow& file);
const SO_DailyRewardStaticData& DailyRewardTable();
