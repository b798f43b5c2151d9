// The stats of cards that have no row of their own.

#include <limits>

#include "board/stats/stats.h"
#include "engine/base/random.h"

namespace {

constexpr double AlmostEndless = std::numeric_limits<int>::max();

int AnyLevel() { return Random::Game().Int(1, 42); }

}  // namespace

DamageKit DamageKit::Any() { return {NumberValueMag(Number(42.2)), ValueMag(42.2f), ValueMag(100)}; }

CardGameStats CardGameStats::TapChallengeTarget() {
  return {.health = NumberValueMag(Number(100000)),
          .attackTime = ValueMag(1),
          .passiveChance = ValueMag(55),
          .passiveTime = ValueMag(4),
          .damageKit = DamageKit::Zero()};
}

CardGameStats CardGameStats::TapChallengeHelper() {
  return {.health = NumberValueMag(Number(AlmostEndless)),
          .attackTime = ValueMag(5),
          .passiveChance = ValueMag(100),
          .passiveTime = ValueMag(10),
          .damageKit = {NumberValueMag(Number(1000)), ValueMag(0), ValueMag(0)}};
}

CardGameStats CardGameStats::Any() {
  Random& random = Random::Game();
  return {.level = AnyLevel(),
          .health = NumberValueMag(Number(random.Float(42.2f, 422))),
          .attackTime = ValueMag(random.Float(1, 4.22f)),
          .passiveChance = ValueMag(random.Float(1, 42.2f)),
          .passiveTime = ValueMag(random.Float(1, 4.22f)),
          .damageKit = DamageKit::Any()};
}

CardGameStats CardGameStats::Dummy() {
  return {.level = AnyLevel(),
          .health = NumberValueMag(Number(AlmostEndless)),
          .attackTime = ValueMag(1.7f),
          .passiveChance = ValueMag(100),
          .passiveTime = ValueMag(2.24f),
          .damageKit = DamageKit::Zero()};
}
