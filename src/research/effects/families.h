#pragma once

#include <memory>

#include "records/ids/research_ids.h"
#include "research/tap_challenge_upgrade_effect.h"

// What the effects of the four branches share.
namespace research {

using Type = TapChallengeUpgradeType;
using EffectPtr = std::unique_ptr<TapChallengeUpgradeEffect>;

// None for a node of another branch.
EffectPtr MakeTapEffect(Type type);
EffectPtr MakeSpecialTapEffect(Type type);
EffectPtr MakeChallengeEffect(Type type);
EffectPtr MakeEndlessEffect(Type type);

// Worth its value once for every level.
class PerLevel : public TapChallengeUpgradeEffect {
 public:
  double GetBonusValue(int level) const override { return values[0] * level; }
  double GetCumulativeCost(int, int level) const override { return level * (level + 1.0) / 2; }
};

// Has one price, whatever the level.
template <int Stones, class Base = TapChallengeUpgradeEffect>
class Costing : public Base {
 public:
  double GetUpgradeCost(int, int) const override { return Stones; }
  double GetCumulativeCost(int, int) const override { return Stones; }
};

// A price that rises by `first` a level, and from a milestone on by `then`.
constexpr double Kinked(int level, int milestone, double first, double then) {
  return level <= milestone ? first * level : first * milestone + then * (level - milestone);
}

// The same with a third rate above level 250. That one counts from level 50 again, so the price jumps there.
constexpr int FirstMilestone = 50, SecondMilestone = 250;
constexpr double Tiered(int level, double first, double second, double third) {
  return Kinked(level, FirstMilestone, first, level <= SecondMilestone ? second : third);
}

}  // namespace research
