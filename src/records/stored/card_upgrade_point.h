#pragma once

#include <algorithm>
#include <utility>
#include <vector>

#include "records/ids/card_kinds.h"

// How far the player has upgraded a card.
struct CardUpgradePoint {
  static constexpr int SkillPointUnspentValue = -1;

  CardId id = {};
  int level = 1;
  std::vector<int> indexes = {};  // One for each skill point: the option on which it lies, if it is spent.

  static void Fields(auto& record, auto field) {
    field("id", record.id);
    field("level", record.level);
    field("indexes", record.indexes);
  }
};

// How a card's skill points are spread over its options, as they lay when this was made.
class CardUpgradePointsRuntime {
 public:
  CardUpgradePointsRuntime() = default;
  explicit CardUpgradePointsRuntime(std::vector<int> pointsList) : points(std::move(pointsList)) {}

  int GetValue(int option) const { return static_cast<int>(std::ranges::count(points, option)); }
  bool AllPointsUnspent() const {
    return GetValue(CardUpgradePoint::SkillPointUnspentValue) == static_cast<int>(points.size());
  }

 private:
  std::vector<int> points;
};
