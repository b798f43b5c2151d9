#pragma once

#include "cards/catalogue/card_data.h"

// A card's values as its details show them: those of the catalogue, and what the upgrades up to a level make of them.
// On a board a card has other ones.
struct CardInfoStats {
  template <class T>
  struct Stat {
    T original = 0;
    T value = 0;
    T bonus = 0;  // 0.1: ten percent more.
  };

  explicit CardInfoStats(const CardStats& stats, int level = 1);
  CardInfoStats(double baseHealth, double baseAttack, float baseAttackTime, float baseCritChance, float baseCritDamage);

  void Init();  // Shows the original values again. The next bonus still adds to those before.

  // In percent. Bonuses add up before they multiply.
  void AddHealthBonus(double value);
  void AddAttackBonus(double value);
  void AddAttackTimeBonus(float value);  // Shortens it.
  void AddCritChanceBonus(float value);
  void AddCritDamageBonus(float value);

  // Whether an upgrade has changed it.
  bool HealthDiff() const { return health.value != health.original; }
  bool AttackDiff() const { return attack.value != attack.original; }
  bool AttackTimeDiff() const { return attackTime.value != attackTime.original; }
  bool CritChanceDiff() const { return critChance.value != critChance.original; }
  bool CritDamageDiff() const { return critDamage.value != critDamage.original; }

  Stat<double> health;
  Stat<double> attack;
  Stat<float> attackTime;
  Stat<float> critChance;
  Stat<float> critDamage;
};
