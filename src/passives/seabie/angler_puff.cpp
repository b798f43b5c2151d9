/*
 * Strikes one enemy and sets up a timed counter to normal attacks. OnPassiveConnect works out the
 * bite, hands its value to PuffUp for the heal and then lands it. PuffUp raises timesPuffed for
 * the duration, and BeforeCardDamage returns blows as long as that count isn't zero.
 */
#include "passives/seabie/seabie.h"
#include "passives/seabie/whirlpool.h"
#include "passives/skill_steps.h"
#include "passives/skill_text.h"

namespace {

// Bites the foremost enemy and puffs up: for some time he has more health and returns a part of every blow. In a
// whirlpool, both bite and health are doubled. From level 1 on, the bite heals him.
class CardPass_050000_AnglerPuff final : public CardPassive {
 public:
  SkillFields Fields() const override {
    return {.values = {"damage % of attack", "health %", "seconds", "damage returned %", "heal % of damage"},
            .points = {"damage_factor", "health", "damage_returned", "damage_healed"}};
  }

  void OnPassiveConnect(int) override {
    Plate* target = ForemostEnemy();
    // Asked again at the connect, since the enemy that DoPassive saw may be gone by then.
    if (!target) return;
    effects::Shake();
    const SkillSource source(*card);
    // Rolled once, so the hit and the heal rest on the same number. The heal follows this value,
    // not what the enemy really loses.
    const DamageInfo bite = whirlpool::Boost(source.Roll(DamageMultiplier()), *target);
    PuffUp(whirlpool::IsAt(*target) ? HealthBuff() * 2 : HealthBuff(), bite.value * BiteHeal());
    source.Hit(*target, bite);
    effects::Show(GameplayEffectType::OsirisImpact, *target);
  }

  void BeforeCardDamage(DamagedInfo& info, DamageVariety source, Plate* attacker) override {
    // Skills and other sources of damage aren't answered.
    if (source != DamageVariety::NormalAttack || timesPuffed == 0) return;
    if (!attacker || !attacker->IsReady() || info.value == Number(0)) return;
    // The blow itself isn't lessened. With 30% returned, 200 costs the attacker 60, and two puffs
    // at once don't return it twice.
    SkillSource(*card).Hit(*attacker, {info.value * ReturnDamage()});
  }

  std::string GetPassiveUpgradeDescription(const std::string& format, int) const override {
    return skill::Text(format, BiteHeal() * 100);
  }

 private:
  float DamageMultiplier() const { return Percent(0) + GetUpgradedSkillValue(0); }
  float HealthBuff() const { return Value(1) + GetUpgradedSkillValue(1); }
  float Duration() const { return Value(2); }
  float ReturnDamage() const { return Percent(3) + GetUpgradedSkillValue(2) / 100; }
  float BiteHeal() const { return Percent(4) + GetUpgradedSkillValue(3) / 100; }

  std::string Describe(const std::string& format) const override {
    return skill::Text(format, DamageMultiplier(), HealthBuff(), Duration(), ReturnDamage() * 100);
  }

  bool DoPassive() override { return AnyEnemyReady() && StartPassive(); }

  void PuffUp(float healthBuff, const Number& healed) {
    Plate& plate = *card->CurrentPlate();
    const bool doesHeal = PassiveLevel() > 0;
    // Captures locals by reference, so it may run only while BuffCards does and must not be
    // stored.
    skill::BuffCards({&plate}, Duration(), {{CardBuffType::Health, healthBuff}}, [&](const Plate& puffed) {
      if (!doesHeal) return skill::ShowBuffs(puffed, {CardBuffType::Health});
      skill::ShowBuffsAndHeal(puffed, {CardBuffType::Health}, healed);
      effects::Show(GameplayEffectType::Heal, puffed);
    });
    if (doesHeal) card->AddHealth(healed);

    effects::ShowOnCards(GameplayEffectType::AnglerPuffCounterEffect, {&plate}, Duration());
    // Counted, since a flag would be cleared by the first puff to end. With 5 seconds and bites at
    // 0 and 3, the count goes 1, 2, then 1 at second 5 and 0 at second 8.
    ++timesPuffed;
    skill::After(Duration(), {&plate}, [self = Ref(*this)](Plate&) {
      // The passive may be gone when the time is up, hence the Ref.
      if (self) --self->timesPuffed;
    });
  }

  int timesPuffed = 0;  // At the moment: bites may follow each other closely.
};

}  // namespace

std::unique_ptr<CardPassive> MakeAnglerPuff() { return std::make_unique<CardPass_050000_AnglerPuff>(); }
