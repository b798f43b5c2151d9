#include "cards/catalogue/card_info_stats.h"

#include "cards/upgrades/card_upgrade_composer.h"

namespace {

// Bonuses add up before they multiply.
template <class T>
void AddBonus(CardInfoStats::Stat<T>& stat, float percent) {
  stat.bonus += T{percent} / 100;
  stat.value = stat.original * (1 + stat.bonus);
}

void AddSpeed(CardInfoStats::Stat<float>& attackTime, float percent) {
  attackTime.bonus += percent / 100;
  attackTime.value = attackTime.original / (1 + attackTime.bonus);
}

void Add(CardInfoStats& stats, const CardUpgradeData& step) {
  switch (step.type) {
    case CardUpgradeType::Attack:
      return AddBonus(stats.attack, step.value);
    case CardUpgradeType::Health:
      return AddBonus(stats.health, step.value);
    case CardUpgradeType::CritChance:
      return AddBonus(stats.critChance, step.value);
    case CardUpgradeType::CritDamage:
      return AddBonus(stats.critDamage, step.value);
    case CardUpgradeType::AttackSpeed:
      return AddSpeed(stats.attackTime, step.value);
    case CardUpgradeType::PassiveLevel:
      return;
  }
}

}  // namespace

CardInfoStats::CardInfoStats(const CardStats& stats, int level)
    : health{stats.baseHealth, stats.baseHealth},
      attack{stats.baseAttack, stats.baseAttack},
      attackTime{stats.baseAttackTime, stats.baseAttackTime},
      critChance{stats.baseCritChance, stats.baseCritChance},
      critDamage{stats.baseCritDamage, stats.baseCritDamage} {
  for (const CardUpgradeData& step : CardUpgradeComposer::StepsAtLevel(stats.upgrade, level)) Add(*this, step);
}
