#include "board/stats/stats.h"

#include <algorithm>
#include <cmath>

#include "cards/catalogue/card_data.h"

void ValueMag::SetAdditiveBonus(double bonus) {
  const float ratio = maxValue == 0 ? 1 : currentValue / maxValue;
  maxValue = value * static_cast<float>(1 + bonus);
  currentValue = maxValue * ratio;
}

void NumberValueMag::SetValue(const Number& base) {
  value = base;
  SetAdditiveBonus(previousAdditiveBonus);
}

void NumberValueMag::SetAdditiveBonus(const Number& bonus) {
  const Number before = currentValue;
  const double ratio = Ratio();
  maxValue = value * (Number(1) + bonus);
  currentValue = maxValue * ratio;
  // The last of a very large health is too small a share to reckon with. Who has it left lives on.
  if (currentValue.IsZero()) currentValue = std::min(before, maxValue);
  previousAdditiveBonus = bonus;
}

void NumberValueMag::SetCurrentValue(const Number& newValue) {
  currentValue = newValue > maxValue ? maxValue : newValue;
}

double NumberValueMag::Ratio() const { return maxValue.IsZero() ? 1 : (currentValue / maxValue).ToDouble(); }

namespace CardStatsComposer {

// Stops short of where a double ends.
double LevelFactor(double level) { return std::min(std::pow(1.2422, level - 1), 1e300); }

LevelBindedStats CreateLevelBindedStats(double level, const CardStats& baseStats) {
  const Number factor(LevelFactor(level));
  return {.attack = NumberValueMag(Number(baseStats.baseAttack) * factor),
          .health = NumberValueMag(Number(baseStats.baseHealth) * factor)};
}

CardGameStats CreateGameStats(double level, const CardStats& baseStats) {
  const LevelBindedStats scaled = CreateLevelBindedStats(level, baseStats);
  CardGameStats stats;
  stats.level = std::max(1, static_cast<int>(level));
  stats.health = scaled.health;
  stats.attackTime = ValueMag(baseStats.baseAttackTime);
  stats.passiveChance = ValueMag(baseStats.passive.basePassiveChance);
  stats.passiveTime = ValueMag(baseStats.passive.basePassiveTime);
  stats.damageKit = {scaled.attack, ValueMag(baseStats.baseCritChance), ValueMag(baseStats.baseCritDamage)};
  stats.buff = baseStats.buff.buffs.empty() ? nullptr : &baseStats.buff;
  return stats;
}

}  // namespace CardStatsComposer
