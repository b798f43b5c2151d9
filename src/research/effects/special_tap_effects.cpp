// The branch of the special taps, in every battle.

#include <cmath>

#include "research/effects/families.h"
#include "tap/special_tap.h"
#include "tap/tap_controller.h"

namespace research {

namespace {

using Kind = SpecialTapBuff SpecialTap::*;
// Pointers to members, fixed at compile time so that they can be template arguments. Applied to
// the special tap of the current battle, each yields the buff of its kind.
constexpr Kind Double = &SpecialTap::doubleTapBuff, Burst = &SpecialTap::burstTapBuff;
constexpr Kind Multi = &SpecialTap::multiTapBuff, Heroic = &SpecialTap::heroicTapBuff;

template <Kind... Kinds>
class ChanceOf : public PerLevel {
  // The fold joins one entry for each kind in the list. With Double and Burst, a single node
  // therefore raises two chances by the same value.
  void Attach() override {
    if (auto* tap = Find<TapController>())
      (entries.Join(tap->Special(), (tap->Special().*Kinds).triggerChanceBonus), ...);
  }
  // From level 5 on the squared part runs four levels ahead, which makes the price leap. Level 4
  // costs 120 * 16 + 960 = 2880, and level 5 costs 120 * 81 + 1200 = 10,920.
  double GetUpgradeCost(int, int level) const override {
    constexpr int Milestone = 5;
    return 120 * std::pow(level < Milestone ? level : level + 4, 2) + 240.0 * level;
  }
};

template <Kind... Kinds>
class DamageOf : public PerLevel {
  // The same fold as in ChanceOf, over the damage packs.
  void Attach() override {
    if (auto* tap = Find<TapController>()) (entries.Join(tap->Special(), (tap->Special().*Kinds).damageGainBonus), ...);
  }
  // Level 50 costs 100 and level 250 costs 100 + 4 * 200 = 900. Level 251 costs 100 + 25 * 201 =
  // 5125, as the third rate replaces the second from level 50 up.
  double GetUpgradeCost(int, int level) const override { return Tiered(level, 2, 4, 25); }
};

// The stones of one special tap bring another more often.
template <AddictiveBonusPack SpecialTap::*Pack>
class Luck : public PerLevel {
  // This pack is a member of the special tap itself and not of one kind's buff, so the template
  // takes a pointer to the pack instead of a Kind.
  void Attach() override {
    if (auto* tap = Find<TapController>()) entries.Join(tap->Special(), tap->Special().*Pack);
  }
  // The shift by 10 makes even the first level dear: 100 * 121 + 240 = 12,340.
  double GetUpgradeCost(int, int level) const override { return 100 * std::pow(level + 10, 2) + 240.0 * level; }
};

class TCU_000100_SpecialResearch final : public Costing<200> {};
class TCU_000101_DoubleTapChance final : public ChanceOf<Double> {};
class TCU_000102_DoubleTapDamage final : public DamageOf<Double> {};
class TCU_000103_BurstTapChance final : public ChanceOf<Burst> {};
class TCU_000104_BurstTapDamage final : public DamageOf<Burst> {};
class TCU_000105_MultiTapChance final : public ChanceOf<Multi> {};
class TCU_000106_MultiTapDamage final : public DamageOf<Multi> {};
class TCU_000107_HeroicTapChance final : public ChanceOf<Heroic> {};
class TCU_000108_HeroicTapDamage final : public DamageOf<Heroic> {};

// Raises both chances at once, at one price that replaces the rising one of ChanceOf.
class TCU_000109_VigupleChance final : public ChanceOf<Double, Burst> {
  double GetUpgradeCost(int, int) const override { return 50'000; }
};

class TCU_000110_DoubleLuck final : public Luck<&SpecialTap::doubleTapTriggerSpecialChanceBonus> {};
class TCU_000111_BurstLuck final : public Luck<&SpecialTap::burstTapTriggerSpecialChanceBonus> {};

// Covers three kinds of special tap. Heroic is not in the list and gains nothing from this node.
class TCU_000113_SpecialStoneDamage final : public DamageOf<Double, Burst, Multi> {
  // Level 250 costs 500 + 16 * 200 = 3700, and level 251 costs 500 + 100 * 201 = 20,600.
  double GetUpgradeCost(int, int level) const override { return Tiered(level, 10, 16, 100); }
};

}  // namespace

// An id without a case here gives null, and the search goes on in the next branch.
EffectPtr MakeSpecialTapEffect(Type type) {
  switch (type) {
    case Type::SpecialResearch:
      return std::make_unique<TCU_000100_SpecialResearch>();
    case Type::DoubleTapChance:
      return std::make_unique<TCU_000101_DoubleTapChance>();
    case Type::DoubleTapDamage:
      return std::make_unique<TCU_000102_DoubleTapDamage>();
    case Type::BurstTapChance:
      return std::make_unique<TCU_000103_BurstTapChance>();
    case Type::BurstTapDamage:
      return std::make_unique<TCU_000104_BurstTapDamage>();
    case Type::MultiTapChance:
      return std::make_unique<TCU_000105_MultiTapChance>();
    case Type::MultiTapDamage:
      return std::make_unique<TCU_000106_MultiTapDamage>();
    case Type::HeroicTapChance:
      return std::make_unique<TCU_000107_HeroicTapChance>();
    case Type::HeroicTapDamage:
      return std::make_unique<TCU_000108_HeroicTapDamage>();
    case Type::VigupleChance:
      return std::make_unique<TCU_000109_VigupleChance>();
    case Type::DoubleLuck:
      return std::make_unique<TCU_000110_DoubleLuck>();
    case Type::BurstLuck:
      return std::make_unique<TCU_000111_BurstLuck>();
    case Type::SpecialStoneDamage:
      return std::make_unique<TCU_000113_SpecialStoneDamage>();
    default:
      return nullptr;
  }
}

}  // namespace research
