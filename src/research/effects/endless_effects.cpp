// The branch of the endless run. In other battles it does nothing.

#include "board/sides/hand_controller.h"
#include "modes/endless/endless_gameplay.h"
#include "research/effects/families.h"
#include "tap/tap_controller.h"

namespace research {

namespace {

// Percent comes on top of the base 100, so 900 makes a tap worth 10 times as much and 9900 makes
// it 100 times.
template <int Percent>
class TapFactor : public TapChallengeUpgradeEffect {
  void Attach() override {
    // Looks for the endless run and goes to the tap through its parts. Looking for the tap
    // controller directly would let the bonus into other battles that have one.
    if (const auto* run = Find<EndlessGameplay>()) entries.Join(*run->Parts().tap, run->Parts().tap->TapDamageBonus);
  }
  // Neither the level nor the node's values count, since the factor is fixed by the template
  // argument.
  double GetBonusValue(int) const override { return Percent; }
};

// Worth its value at any level.
class Once : public TapChallengeUpgradeEffect {
  double GetBonusValue(int) const override { return values[0]; }
};
using Doubling = Costing<10'000'000, Once>;

// Its value grows with the level through PerLevel, while the price starts from a fixed base: level
// 1 costs 11,000 and level 5 costs 15,000.
class Boost : public PerLevel {
  double GetUpgradeCost(int, int level) const override { return 1000.0 * level + 10'000; }
  double GetCumulativeCost(int, int level) const override { return GetUpgradeCost(0, level); }
};

// These three are plain functions so that they can be template arguments of Raising. Health and
// attack lie with the hand, brains with the run itself.
BonusPack& Health(EndlessGameplay& run) { return run.Parts().hand->SkorHPBonus; }
BonusPack& Attack(EndlessGameplay& run) { return run.Parts().hand->SkorDamageBonus; }
BonusPack& Brains(EndlessGameplay& run) { return run.SkorBrainsGainBonus; }

// Joins two independent choices: Base decides value and price, PackOf decides which number is
// raised. Boost and Doubling can thus share the same three packs.
template <class Base, BonusPack& (*PackOf)(EndlessGameplay&)>
class Raising : public Base {
  void Attach() override {
    // Base is a template parameter, so its members are found only through this, and Find needs the
    // word template to be read as one.
    if (auto* run = this->template Find<EndlessGameplay>()) this->entries.Join(*run, PackOf(*run));
  }
};

// Adds to a sum of plain numbers. Its value never changes, so that needs no refreshing.
class StoneCard : public Costing<1'000'000, Once> {
  // Called once to add and again to remove, so it has to return the same sum for the same run both
  // times.
  virtual AdditiveBuffMag& Sum(EndlessGameplay& of) const = 0;

  void Attach() override {
    run = Find<EndlessGameplay>();
    // The id is the only handle on this addition, and Remove needs it to take out this one and
    // leave the others in the sum.
    if (run) id = Sum(*run).AddBuff(GetValue(), bonusType);
  }
  // The null test covers a battle without an endless run, and clearing the reference keeps the
  // same id from being removed twice.
  void Remove() override {
    if (run) Sum(*run).RemoveBonus(id);
    run = nullptr;
  }

  // The run whose sum holds the addition, or null when nothing has been added.
  Ref<EndlessGameplay> run;
};

class TCU_000300_EndlessResearch final : public Costing<10'000> {};
class TCU_000301_DecupleTap final : public Costing<10'000, TapFactor<900>> {};
class TCU_000302_CentupleTap final : public Costing<1'000'000, TapFactor<9900>> {};
class TCU_000303_MillidrupleTap final : public Costing<100'000'000, TapFactor<99'900>> {};
class TCU_000304_EndlessHealthBoost final : public Raising<Boost, Health> {};
class TCU_000305_EndlessAttackBoost final : public Raising<Boost, Attack> {};
class TCU_000306_EndlessBrainBoost final : public Raising<Boost, Brains> {};
class TCU_000307_EndlessDoubleHealth final : public Raising<Doubling, Health> {};
class TCU_000308_EndlessDoubleAttack final : public Raising<Doubling, Attack> {};
class TCU_000309_EndlessDoubleBrain final : public Raising<Doubling, Brains> {};

class TCU_000310_TwoOfStones final : public StoneCard {
  AdditiveBuffMag& Sum(EndlessGameplay& of) const override { return of.BossIdeaDropChance; }
};

class TCU_000311_TenOfStones final : public StoneCard {
  AdditiveBuffMag& Sum(EndlessGameplay& of) const override { return of.ExtraBrainsChance; }
};

class TCU_000312_AceOfStones final : public StoneCard {
  // Unlike the other two cards, this sum belongs to the hand and not to the run.
  AdditiveBuffMag& Sum(EndlessGameplay& of) const override { return of.Parts().hand->GrantImmuneTime; }
};

}  // namespace

// Null for a node of another branch, as with the other factories.
EffectPtr MakeEndlessEffect(Type type) {
  switch (type) {
    case Type::EndlessResearch:
      return std::make_unique<TCU_000300_EndlessResearch>();
    case Type::DecupleTap:
      return std::make_unique<TCU_000301_DecupleTap>();
    case Type::CentupleTap:
      return std::make_unique<TCU_000302_CentupleTap>();
    case Type::MillidrupleTap:
      return std::make_unique<TCU_000303_MillidrupleTap>();
    case Type::EndlessHealthBoost:
      return std::make_unique<TCU_000304_EndlessHealthBoost>();
    case Type::EndlessAttackBoost:
      return std::make_unique<TCU_000305_EndlessAttackBoost>();
    case Type::EndlessBrainBoost:
      return std::make_unique<TCU_000306_EndlessBrainBoost>();
    case Type::EndlessDoubleHealth:
      return std::make_unique<TCU_000307_EndlessDoubleHealth>();
    case Type::EndlessDoubleAttack:
      return std::make_unique<TCU_000308_EndlessDoubleAttack>();
    case Type::EndlessDoubleBrain:
      return std::make_unique<TCU_000309_EndlessDoubleBrain>();
    case Type::TwoOfStones:
      return std::make_unique<TCU_000310_TwoOfStones>();
    case Type::TenOfStones:
      return std::make_unique<TCU_000311_TenOfStones>();
    case Type::AceOfStones:
      return std::make_unique<TCU_000312_AceOfStones>();
    default:
      return nullptr;
  }
}

}  // namespace research
