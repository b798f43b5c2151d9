#include "passives/frd/frd.h"
#include "passives/skill_source.h"
#include "passives/skill_steps.h"
#include "passives/skill_text.h"

namespace {

// Hits all neutrals of the enemies. Every kill gives attack to the neighbourhood for some time, and from level 1 on
// health to himself.
class CardPass_000016_PrefectGuy final : public CardPassive {
 public:
  SkillFields Fields() const override {
    return {.values = {"damage % of attack", "attack % per kill", "seconds", "heal % of health per kill"},
            .points = {"damage_factor", "attack", "seconds", "heal_percent"},
            .connects = {1}};
  }

  void OnPassiveConnect(int id) override {
    if (id != 1) return;
    effects::Shake();
    const SkillSource source(*card);
    int kills = 0;
    for (Plate* plate : EnemyNeutrals()) kills += source.Hit(*plate, source.Roll(DamageMultiplier()));
    if (kills > 0) Reward(static_cast<float>(kills));
  }

  std::string GetPassiveUpgradeDescription(const std::string& format, int) const override {
    return skill::Text(format, HealShare() * 100);
  }

 private:
  float DamageMultiplier() const { return Percent(0) + GetUpgradedSkillValue(0); }
  float AttackBuff() const { return Value(1) + GetUpgradedSkillValue(1); }
  float Duration() const { return Value(2) + GetUpgradedSkillValue(2); }
  float HealShare() const { return Percent(3) + GetUpgradedSkillValue(3) / 100; }

  std::string Describe(const std::string& format) const override {
    return skill::Text(format, DamageMultiplier(), AttackBuff(), Duration());
  }

  bool DoPassive() override { return !EnemyNeutrals().empty() && StartPassive(); }

  Plates EnemyNeutrals() const { return Enemies().GetPlatesWithType(CardType::Neutral); }

  void Reward(float kills) {
    skill::BuffPlates(Friends().GetPlatesWithFaction(CardFaction::Neighbourhood), Duration(),
                      {{CardBuffType::Attack, AttackBuff() * kills}});
    if (!card || PassiveLevel() < 1) return;
    const Number amount = card->Stats().health.MaxValue() * (HealShare() * kills);
    card->AddHealth(amount);
    skill::After(GameplayEffects::QueueInterval, {card->CurrentPlate()},
                 [amount](const Plate& plate) { skill::ShowHeal(plate, amount); });
  }
};

}  // namespace

std::unique_ptr<CardPassive> MakePrefectGuy() { return std::make_unique<CardPass_000016_PrefectGuy>(); }
