#include "cards/catalogue/card_info_stats.h"

#include "cards/upgrades/card_upgrade_composer.h"

namespace {

template <class T>
void AddBonus(CardInfoStats::Stat<T>& stat, T percent) {
  stat.bonus += percent / 100;
  stat.value = stat.original * (1 + stat.bonus);
}

void Add(CardInfoStats& stats, const CardUpgradeData& step) {
  switch (step.type) {
    case CardUpgradeType::Attack:
      return stats.AddAttackBonus(step.value);
    case CardUpgradeType::Health:
      return stats.AddHealthBonus(step.value);
    case CardUpgradeType::CritChance:
      return stats.AddCritChanceBonus(step.value);
    case CardUpgradeType::CritDamage:
      return stats.AddCritDamageBonus(step.value);
    case CardUpgradeType::AttackSpeed:
      return stats.AddAttackTimeBonus(step.value);
    case CardUpgradeType::PassiveLevel:
      return;
  }
}

}  // namespace

CardInfoStats::CardInfoStats(const CardStats& stats, int level)
    : CardInfoStats(stats.baseHealth, stats.baseAttack, stats.baseAttackTime, stats.baseCritChance,
                    stats.baseCritDamage) {
  for (const CardUpgradeData& step : CardUpgradeComposer::StepsAtLevel(stats.upgrade, level)) Add(*this, step);
}

CardInfoStats::CardInfoStats(double baseHealth, double baseAttack, float baseAttackTime, float baseCritChance,
                             float baseCritDamage)
    : health{baseHealth},
      attack{baseAttack},
      attackTime{baseAttackTime},
      critChance{baseCritChance},
      critDamage{baseCritDamage} {
  Init();
}

void CardInfoStats::Init() {
  for (Stat<double>* stat : {&health, &attack}) stat->value = stat->original;
  for (Stat<float>* stat : {&attackTime, &critChance, &critDamage}) stat->value = stat->original;
}

void CardInfoStats::AddHealthBonus(double value) { AddBonus(health, value); }
void CardInfoStats::AddAttackBonus(double value) { AddBonus(attack, value); }
void CardInfoStats::AddCritChanceBonus(float value) { AddBonus(critChance, value); }
void CardInfoStats::AddCritDamageBonus(float value) { AddBonus(critDamage, value); }

void CardInfoStats::AddAttackTimeBonus(float value) {
  attackTime.bonus += value / 100;
  attackTime.value = attackTime.original / (1 + attackTime.bonus);
}
