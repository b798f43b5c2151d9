// The root and its first branch: ordinary and automatic taps, in every battle.

#include <cmath>

#include "modes/battle/gameplay_pve.h"
#include "research/effects/families.h"
#include "tap/auto_tap.h"

namespace research {

namespace {

// The pack is chosen by a pointer to member, so a derived node only has to add its prices.
template <BonusPack TapController::*Pack>
class TapBonus : public PerLevel {
  void Attach() override {
    if (auto* tap = Find<TapController>()) entries.Join(*tap, tap->*Pack);
  }
};

// Attaches nothing. The upgrade controller gives it at level 1 to a player whose record lacks it.
class TCU_000000_SlingshotResearch final : public TapChallengeUpgradeEffect {};

class TCU_000010_AddTapDamage final : public TapBonus<&TapController::TapDamageBonus> {
  // Differs from Tiered above level 250 by adding to the full price reached there. Level 250 costs
  // 50 + 5 * 200 = 1050, and level 251 costs 1050 + 25 * 201 = 6075. The inner call takes the
  // first branch, so it goes only one deep.
  double GetUpgradeCost(int, int level) const override {
    if (level <= SecondMilestone) return Kinked(level, FirstMilestone, 1, 5);
    return GetUpgradeCost(0, SecondMilestone) + 25.0 * (level - FirstMilestone);
  }
};

class TCU_000011_AddTapCritChance final : public TapBonus<&TapController::TapCritChanceBonus> {
  // Level 1 costs 5 cubed, which is 125.
  double GetUpgradeCost(int, int level) const override { return std::pow(level + 4, 3); }
  double GetCumulativeCost(int, int level) const override { return std::pow(2, level + 1) - 2; }
};

class TCU_000012_AddTapCritDamage final : public TapBonus<&TapController::TapCritDamageBonus> {
  double GetUpgradeCost(int, int level) const override { return Tiered(level, 1, 2, 25); }
};

class TCU_000013_AutoTapCount final : public PerLevel {
  void Attach() override {
    const auto* mode = Find<GameplayPVE>();
    // Either the mode or its automatic tap may be absent, and one test covers both.
    if (AutoTap* autoTap = mode ? mode->Parts().autoTap.Get() : nullptr)
      entries.Join(*autoTap, autoTap->autoTapCountBonus);
  }
  double GetUpgradeCost(int, int level) const override {
    // Level 1 costs 125 + 9 + 125 = 259.
    return 125 * std::pow(level, 2) + std::pow(level + 2, 2) + std::pow(level + 4, 3);
  }
  double GetCumulativeCost(int, int level) const override {
    // Two closed sums: the cubes up to the level and the squares up to one level more. Level 2
    // gives 9 + 14 = 23.
    return std::pow(level * (level + 1.0), 2) / 4 + (level + 1.0) * (level + 2) * (2 * level + 3) / 6;
  }
};

class TCU_000014_AutoTapDamageMultiplier final : public PerLevel {
  void Attach() override {
    // This buff sits on the tap controller, so unlike the count it needs no AutoTap to join.
    if (auto* tap = Find<TapController>()) entries.Join(*tap, tap->autoTapBuff.damageGainBonus);
  }
  double GetUpgradeCost(int, int level) const override { return level; }
};

}  // namespace

EffectPtr MakeTapEffect(Type type) {
  switch (type) {
    case Type::SlingshotResearch:
      return std::make_unique<TCU_000000_SlingshotResearch>();
    case Type::AddTapDamage:
      return std::make_unique<TCU_000010_AddTapDamage>();
    case Type::AddTapCritChance:
      return std::make_unique<TCU_000011_AddTapCritChance>();
    case Type::AddTapCritDamage:
      return std::make_unique<TCU_000012_AddTapCritDamage>();
    case Type::AutoTapCount:
      return std::make_unique<TCU_000013_AutoTapCount>();
    case Type::AutoTapDamageMultiplier:
      return std::make_unique<TCU_000014_AutoTapDamageMultiplier>();
    default:
      return nullptr;
  }
}

}  // namespace research
