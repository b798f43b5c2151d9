/*
 * Moves health between this card and the two sides in ticks. DoPassive picks the clip by his
 * health, and its connect leads to RegenOthers or DrainEnemy. Both fix their amount from his
 * maximum health and then make two entries through EachTick, one for the targets and one for his
 * own plate, with the same duration and interval. Give and Pay do the work of a tick.
 */
#include <algorithm>

#include "board/plates/game_queue.h"
#include "cards/catalogue/card_identity.h"
#include "passives/msia/msia.h"
#include "passives/skill_source.h"
#include "passives/skill_steps.h"
#include "passives/skill_text.h"

namespace {

// Lends his health to the others while he has half of it; below that he takes it from every enemy. From level 1 on, the
// enemies lose more than he gets; at level 2, lending may give his Laut friends a charge. All of it ends with him.
class CardPass_010014_Warlock final : public CardPassive {
 public:
  SkillFields Fields() const override {
    return {.values = {"seconds", "seconds per tick", "heal % of his health per tick", "drain % of his health per tick",
                       "drain damage %", "charge chance %"},
            .points = {"seconds", "heal_per_tick", "drain_per_tick", "drain_factor"},
            .connects = {1, 2}};
  }

  void OnPassiveConnect(int id) override {
    if (id == 1) RegenOthers();
    if (id == 2) DrainEnemy();
  }

  std::string GetPassiveUpgradeDescription(const std::string& format, int level) const override {
    // The level 1 text takes the drain as a percentage, any other level the chance of a charge.
    return skill::Text(format, level == 1 ? DrainMultiplier() * 100 : ChargeChance());
  }

 private:
  float Duration() const { return Value(0) + GetUpgradedSkillValue(0); }
  float Interval() const { return Value(1); }
  float HealShare() const { return Percent(2) + GetUpgradedSkillValue(1) / 100; }  // Of his health, a tick.
  float DrainShare() const { return Percent(3) + GetUpgradedSkillValue(2) / 100; }
  float DrainMultiplier() const { return Percent(4) + GetUpgradedSkillValue(3); }
  float ChargeChance() const { return Value(5); }

  std::string Describe(const std::string& format) const override {
    // Shares are told per second: 0.04 a tick with 2 seconds between ticks reads as 2.
    return skill::Text(format, HealShare() / Interval() * 100, Duration(), DrainShare() / Interval() * 100, Duration());
  }

  bool DoPassive() override {
    // At exactly half he still lends. Below half, with no enemy ready, he waits and doesn't fall
    // back to lending.
    if (card->HealthPercent() < 0.5f) return AnyEnemyReady() && StartPassive(2);
    return std::ranges::any_of(PlateController::TrimToReadyOnly(Others()), skill::IsHurt) && StartPassive(1);
  }

  Plates Others() const { return Friends().GetPlatesExcept({card->CurrentPlate()->Id()}, false); }

  void RegenOthers() {
    const Number amount = card->Stats().health.MaxValue() * HealShare();
    if (PassiveLevel() > 1) GiveCharges();
    // Each of the others gets the full amount while he pays it once: with 1000 maximum health and
    // a share of 0.02, each gains 20 a tick and his cost is at most 20 in all.
    EachTick(Others(), [=](Plate& plate) { Give(plate, amount); });
    EachTick({card->CurrentPlate()}, [=](Plate& plate) { Pay(plate, amount); });
  }

  void DrainEnemy() {
    const Number amount = card->Stats().health.MaxValue() * DrainShare();
    // The multiplier raises the damage and not his gain: 30 a tick at a multiplier of 1.5 costs
    // each enemy 45 and still gives him 30, however many enemies there are.
    const DamageInfo hit{PassiveLevel() > 0 ? amount * DrainMultiplier() : amount, DamageType::Minimal};
    EachTick(Enemies().ActivePlates(), [=, source = SkillSource(*card)](Plate& plate) {
      source.Hit(plate, hit);
      effects::Show(GameplayEffectType::WarlockDamageOverTimeEffect, plate);
    });
    EachTick({card->CurrentPlate()}, [=](Plate& plate) { Give(plate, amount); });
  }

  // On each plate whose card is ready, as long as he lives.
  void EachTick(const Plates& targets, const skill::PlateAction& act) {
    // The entry outlives this call, so act is copied and the passive is held through a Ref that is
    // tested at each tick. The readiness test is also what lets Give and Pay use the plate's
    // target.
    GameQueue::Instance()->AddEntry({.targets = targets,
                                     .duration = Duration(),
                                     .tick = Interval(),
                                     .TickCallback = [act, self = Ref(*this)](Plate& plate) {
                                       if (self && self->card && plate.IsReady()) act(plate);
                                     }});
  }

  static void Give(Plate& plate, const Number& amount) {
    plate.Target()->AddHealth(amount);
    effects::Show(GameplayEffectType::WarlockHealOverTimeEffect, plate);
  }

  static void Pay(Plate& plate, const Number& amount) {
    // Capped by what he can spare. When that is nothing, the damage is left out and the effect
    // still shows.
    DamageInfo payment{std::min(amount, skill::SpareHealth(*plate.Target())), DamageType::Minimal};
    if (!payment.value.IsZero()) plate.Damage(payment, DamageVariety::Skill, &plate);
    effects::Show(GameplayEffectType::WarlockDamageOverTimeEffect, plate);
  }

  void GiveCharges() {
    for (const Plate* plate : PlateController::TrimToReadyOnly(Others())) {
      Card& other = *plate->Target();
      const bool isLautFriend = other.Faction() == CardFaction::Laut && CardIdentity::IsFriend(other.Id());
      // The chance is rolled separately for each Laut friend, once per cast and not per tick.
      if (isLautFriend && skill::Roll(ChargeChance())) skill::GiveCharge(other);
    }
  }
};

}  // namespace

std::unique_ptr<CardPassive> MakeWarlock() { return std::make_unique<CardPass_010014_Warlock>(); }
