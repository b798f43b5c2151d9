#include "research/tap_challenge_upgrade_factory.h"

#include "core/shell/app_debug.h"
#include "engine/tables/table.h"
#include "research/effects/enum_to_class.h"

const TapChallengeUpgradeFactory& TapChallengeUpgradeFactory::Instance() {
  static const TapChallengeUpgradeFactory factory;
  return factory;
}

TapChallengeUpgradeFactory::TapChallengeUpgradeFactory() : table(ReadTable("research/nodes.json", "id")) {
  for (const TapChallengeUpgradeData& row : table.data) keys.push_back(row.upgradeType);
}

const std::vector<double>* TapChallengeUpgradeFactory::GetValues(Type id) const {
  const TapChallengeUpgradeEffect* effect = GetTapChallengeUpgradeEffect(id);
  return effect ? &effect->values : nullptr;
}

std::string TapChallengeUpgradeFactory::GetTapChallengeUpgradeIcon(Type id) const {
  const TapChallengeUpgradeData* row = GetUpgrade(id);
  return row ? row->icon : std::string();
}

const TapChallengeUpgradeDetailData* TapChallengeUpgradeFactory::GetTapChallengeUpgradeDetail(Type id) const {
  const TapChallengeUpgradeData* row = GetUpgrade(id);
  return row ? &row->detailData : nullptr;
}

const TapChallengeUpgradeRequirements* TapChallengeUpgradeFactory::GetTapChallengeUpgradeRequirements(Type id) const {
  const TapChallengeUpgradeData* row = GetUpgrade(id);
  return row ? &row->requirement : nullptr;
}

double TapChallengeUpgradeFactory::GetTapChallengeUpgradeCurrentCost(Type id, int level) const {
  if (const TapChallengeUpgradeEffect* effect = GetTapChallengeUpgradeEffect(id))
    return effect->GetUpgradeCost(0, level);
  AppDebug::LogError("TCU not found : " + ToName(id));
  return 0;
}

const TapChallengeUpgradeEffect* TapChallengeUpgradeFactory::GetTapChallengeUpgradeEffect(Type id) const {
  const TapChallengeUpgradeData* row = GetUpgrade(id);
  return row ? row->effect.get() : nullptr;
}

std::unique_ptr<TapChallengeUpgradeEffect> TapChallengeUpgradeFactory::GetTapChallengeUpgradeEffect(
    const GameControllers& controllers, Type id, int level) const {
  const TapChallengeUpgradeEffect* model = GetTapChallengeUpgradeEffect(id);
  if (!model) return nullptr;
  std::unique_ptr<TapChallengeUpgradeEffect> effect = TapChallengClasses::EnumToClass(id, level);
  effect->controllers = &controllers;
  effect->values = model->values;
  effect->maxLevel = model->maxLevel;
  return effect;
}
