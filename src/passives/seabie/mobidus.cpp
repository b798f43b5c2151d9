#include <algorithm>

#include "passives/seabie/seabie.h"
#include "passives/seabie/whirlpool.h"
#include "passives/skill_steps.h"
#include "passives/skill_text.h"

namespace {

// Hides in a bubble. It weakens every blow, heals the others by a share of it and may open a whirlpool under the
// attacker, whose blows are weaker still. From level 1 on, half of what came through heals him when the bubble bursts;
// at level 2 it also hits every enemy.
class CardPass_050002_Mobidus final : public CardPassive {
 public:
  SkillFields Fields() const override {
    return {.values = {"seconds", "less damage %", "heals others % of hit", "whirlpool chance %",
                       "less damage % from whirlpools"},
            .points = {"hit_healed", "whirlpool_chance", "less_damage"}};
  }

  void OnPassiveConnect(int) override {
    Plate* plate = card->CurrentPlate();
    effects::ShowOnCards(GameplayEffectType::MobidusBubbleEffect, {plate}, BubbleDuration());
    ++bubbles;
    skill::After(BubbleDuration(), {plate}, [self = Ref(*this)](Plate&) {
      if (self) self->Burst();
    });
  }

  void BeforeCardDamage(DamagedInfo& info, DamageVariety source, Plate* attacker) override {
    if (source != DamageVariety::NormalAttack || bubbles == 0) return;
    HealOthers(info.value * HealShare());
    effects::Show(GameplayEffectType::MobidusBubbleReflect, *card->CurrentPlate());
    info.value = info.value * (1 - (attacker && whirlpool::IsAt(*attacker) ? WhirlpoolReduction() : Reduction()));
    letThrough += info.value;
    if (attacker && skill::Roll(WhirlpoolChance())) {
      const SkillSource self(*card);
      whirlpool::Open(self, {attacker}, self.Attack());
    }
  }

 private:
  float BubbleDuration() const { return Value(0); }
  float Reduction() const { return Percent(1); }
  float HealShare() const { return Percent(2) + GetUpgradedSkillValue(0) / 100; }
  float WhirlpoolChance() const { return Value(3) + GetUpgradedSkillValue(1); }
  float WhirlpoolReduction() const { return std::clamp(Percent(4) + GetUpgradedSkillValue(2) / 100, 0.f, 0.9f); }

  std::string Describe(const std::string& format) const override {
    return skill::Text(format, BubbleDuration(), Reduction() * 100, HealShare() * 100, WhirlpoolChance(),
                       WhirlpoolReduction() * 100);
  }

  bool DoPassive() override { return StartPassive(); }

  void HealOthers(const Number& amount) const {
    for (const Plate* plate : Friends().GetPlatesExcept({card->CurrentPlate()->Id()}, true)) {
      if (!skill::IsHurt(plate)) continue;
      plate->Target()->AddHealth(amount);
      effects::Show(GameplayEffectType::RegenHealIset, *plate);
    }
  }

  // The first of several bubbles settles for all of them.
  void Burst() {
    --bubbles;
    const Number damage = std::exchange(letThrough, Number(0));
    if (!card || damage == Number(0) || PassiveLevel() < 1) return;
    skill::HealSilently(*card->CurrentPlate(), damage * 0.5f);
    if (PassiveLevel() < 2) return;
    effects::Shake();
    const SkillSource source(*card);
    for (Plate* plate : Enemies().ActivePlates()) {
      source.Hit(*plate, {damage});
      effects::Show(GameplayEffectType::SlashedImpact, *plate);
    }
  }

  int bubbles = 0;    // At the moment.
  Number letThrough;  // By them.
};

}  // namespace

std::unique_ptr<CardPassive> MakeMobidus() { return std::make_unique<CardPass_050002_Mobidus>(); }
