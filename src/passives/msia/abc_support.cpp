/*
 * Heals the ready friends by a share of their full health and then gives them a timed mix of more
 * health and less attack. OnPassiveConnect() goes plate by plate, because the amount healed
 * differs and ShowServing() puts it up as a text. No enemy is needed for any of this: DoPassive()
 * just asks for a friend to heal.
 */
#include "board/effects/floating_texts.h"
#include "passives/msia/msia.h"
#include "passives/skill_source.h"
#include "passives/skill_steps.h"
#include "passives/skill_text.h"

namespace {

// Heals her whole side, which has more health but less attack for some time. From level 1 on, twice as much health.
class CardPass_010013_ABCSupport final : public CardPassive {
 public:
  SkillFields Fields() const override {
    return {.values = {"heal % of health", "health %", "attack down %", "seconds"},
            .points = {"heal_percent", "health", "seconds"},
            .connects = {1}};
  }

  void OnPassiveConnect(int id) override {
    if (id != 1) return;
    // The doubling takes in the upgrade as well: 15 from the row and 5 from the upgrade give 20,
    // or 40 from level 1 on.
    const skill::Buffs buffs{{CardBuffType::Health, PassiveLevel() > 0 ? HealthBuff() * 2 : HealthBuff()},
                             {CardBuffType::Attack, -AttackDebuff()}};
    for (Plate* plate : PlateController::TrimToReadyOnly(Friends().ActivePlates())) {
      // Taken before the buff below, so the added health does not enlarge the heal: a maximum of
      // 1000 and a share of 0.2 give 200.
      const Number amount = plate->Target()->Stats().health.MaxValue() * HealShare();
      plate->Target()->AddHealth(amount);
      // The callback refers to amount, which ends with this turn of the loop, so it may be used
      // only while BuffCards() runs.
      skill::BuffCards({plate}, Duration(), buffs, [&](const Plate& served) { ShowServing(served, amount); });
    }
  }

 private:
  float HealShare() const { return Percent(0) + GetUpgradedSkillValue(0) / 100; }
  float HealthBuff() const { return Value(1) + GetUpgradedSkillValue(1); }
  float AttackDebuff() const { return Value(2); }
  float Duration() const { return Value(3) + GetUpgradedSkillValue(2); }

  std::string Describe(const std::string& format) const override {
    return skill::Text(format, HealShare() * 100, HealthBuff(), AttackDebuff(), Duration());
  }

  bool DoPassive() override { return Friends().GetPlateWithLowestHealth() && StartPassive(); }

  static void ShowServing(const Plate& plate, const Number& healed) {
    effects::Show(GameplayEffectType::Heal, plate);
    effects::Show(GameplayEffectType::NormalGameBuff, plate);
    effects::ShowTexts({{GameplayUIEffectType::NormalGameBuffedText, Saying<BuffedText>(CardBuffType::Health)},
                        {GameplayUIEffectType::NormalGameDebuffedText, Saying<DebuffedText>(CardBuffType::Attack)},
                        {GameplayUIEffectType::HealText, Saying<AdditionText>(healed)}},
                       plate.Position());
  }
};

}  // namespace

std::unique_ptr<CardPassive> MakeABCSupport() { return std::make_unique<CardPass_010013_ABCSupport>(); }
