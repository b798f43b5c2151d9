#pragma once

#include "research/tap_challenge_upgrade_data.h"
#include "research/tap_challenge_upgrade_effect.h"

// The catalogue of the research tree, from content/research/nodes.json. For a node without a row it has nothing.
class TapChallengeUpgradeFactory {
 public:
  using Type = TapChallengeUpgradeType;

  static const TapChallengeUpgradeFactory& Instance();

  const std::vector<Type>& TapChallengeUpgradeKeyList() const { return keys; }  // In the order of the rows.
  const TapChallengeUpgradeData* GetUpgrade(Type id) const { return table.GetUpgrade(id); }
  const std::vector<double>* GetValues(Type id) const;
  std::string GetTapChallengeUpgradeIcon(Type id) const;
  const TapChallengeUpgradeDetailData* GetTapChallengeUpgradeDetail(Type id) const;
  const TapChallengeUpgradeRequirements* GetTapChallengeUpgradeRequirements(Type id) const;
  double GetTapChallengeUpgradeCurrentCost(Type id, int level) const;

  const TapChallengeUpgradeEffect* GetTapChallengeUpgradeEffect(Type id) const;  // The row's own.
  // A new one, not yet applied, that will look for its targets among these controllers.
  std::unique_ptr<TapChallengeUpgradeEffect> GetTapChallengeUpgradeEffect(const GameControllers& controllers, Type id,
                                                                          int level) const;

 private:
  TapChallengeUpgradeFactory();

  SO_TapChallengeUpgradeStaticData table;
  std::vector<Type> keys;
};
