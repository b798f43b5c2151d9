#pragma once

#include "records/ids/card_kinds.h"
#include "records/number/number.h"

struct BuffGig;
struct CardStats;

// A stat with its base, its maximum (the base with all bonuses) and the value in effect, which keeps its share of the
// maximum through every change of the bonus.
class ValueMag {
 public:
  ValueMag() = default;
  explicit ValueMag(float base) : value(base), currentValue(base), maxValue(base) {}

  float Value() const { return value; }
  float CurrentValue() const { return currentValue; }
  float MaxValue() const { return maxValue; }
  void SetAdditiveBonus(double bonus);  // A fraction: 0.2 is +20 %.
  void SetCurrentValue(float newValue) { currentValue = newValue; }
  void AddCurrentValue(float change) { currentValue += change; }

 private:
  float value = 0;
  float currentValue = 0;
  float maxValue = 0;
};

// The same for large quantities. Its current value never passes the maximum.
class NumberValueMag {
 public:
  NumberValueMag() = default;
  explicit NumberValueMag(const Number& base) : value(base), currentValue(base), maxValue(base) {}

  const Number& Value() const { return value; }
  const Number& CurrentValue() const { return currentValue; }
  const Number& MaxValue() const { return maxValue; }
  void SetValue(const Number& base);  // Keeps the last bonus.
  void SetAdditiveBonus(const Number& bonus);
  void SetCurrentValue(const Number& newValue);
  void AddCurrentValue(const Number& change) { SetCurrentValue(currentValue + change); }
  double Ratio() const;  // Current to maximum; 1 where there is no maximum.

 private:
  Number value;
  Number currentValue;
  Number maxValue;
  Number previousAdditiveBonus;
};

// What a hit is rolled from.
struct DamageKit {
  NumberValueMag attack;
  ValueMag critChance;  // Percent.
  ValueMag critDamage;  // Percent on top of the hit.

  static DamageKit Zero() { return {}; }
  static DamageKit Any();  // For trying things out.
};

// The live stats of one card.
struct CardGameStats {
  int level = 1;
  double strength = 1;  // Of a summoned card: its attack and health are so many times those of its level.
  NumberValueMag health;
  ValueMag attackTime;  // Seconds.
  ValueMag passiveChance;
  ValueMag passiveTime;
  DamageKit damageKit;
  const BuffGig* buff = nullptr;  // The card's aura; belongs to the catalogue.

  NumberValueMag& Attack() { return damageKit.attack; }
  const NumberValueMag& Attack() const { return damageKit.attack; }

  // Of cards that have no row of their own.
  static CardGameStats TapChallengeTarget();
  static CardGameStats TapChallengeHelper();
  static CardGameStats Any();    // By chance, for trying things out.
  static CardGameStats Dummy();  // Does no harm and hardly dies.
};

struct LevelBindedStats {
  NumberValueMag attack;
  NumberValueMag health;
};

// Builds the stats of a card for a level.
namespace CardStatsComposer {
double LevelFactor(double level);  // What attack and health grow by.
LevelBindedStats CreateLevelBindedStats(double level, const CardStats& baseStats);
CardGameStats CreateGameStats(double level, const CardStats& baseStats);
}  // namespace CardStatsComposer
