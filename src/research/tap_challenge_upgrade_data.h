#pragma once

#include <memory>
#include <string>
#include <vector>

#include "engine/base/geometry.h"
#include "records/ids/research_ids.h"

class Table;
class TableRow;
class TapChallengeUpgradeEffect;

// A node that must have been bought up to a level. It locks other nodes and tap challenges.
struct TapChallengeUpgradeRequirement {
  TapChallengeUpgradeType upgradeType = TapChallengeUpgradeType::Null;
  int minLevel = 1;

  std::string ToString() const;  // "Requires Lv 10 Tap damage"
};
using TapChallengeUpgradeRequirements = std::vector<TapChallengeUpgradeRequirement>;

// From "requires": {"AddTapDamage": 10}.
TapChallengeUpgradeRequirements ReadRequirements(const TableRow& row);

struct TapChallengeUpgradeDetailData {
  std::string term;                       // Of its three texts.
  std::string detailsBonusValue;          // {0} is the bonus, {1} what the next level adds.
  std::string detailsBonusAdditionValue;  // {0} is the gain of one level.

  const std::string& GetLocalizedDetailsLabel() const;
  const std::string& GetLocalizedDetailsFullText() const;  // {0} is the bonus text.
  const std::string& GetLocalizedAdditionalInfo() const;
};

// One node of the tree.
struct TapChallengeUpgradeData {
  TapChallengeUpgradeType upgradeType = TapChallengeUpgradeType::Null;
  std::string icon;
  Vec2 place;  // Column and row on the screen. Column 0 holds the root and the gates.
  TapChallengeUpgradeDetailData detailData;
  TapChallengeUpgradeRequirements requirement;
  std::shared_ptr<const TapChallengeUpgradeEffect> effect;  // Never applied: it answers for values and prices.
};

struct SO_TapChallengeUpgradeStaticData {
  explicit SO_TapChallengeUpgradeStaticData(const Table& table);
  const TapChallengeUpgradeData* GetUpgrade(TapChallengeUpgradeType type) const;

  std::vector<TapChallengeUpgradeData> data;
};
