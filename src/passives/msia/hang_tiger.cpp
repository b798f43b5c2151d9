/*
 * Fires one shot at an enemy drawn at random and rewards a kill. The target is drawn in
 * OnPassiveConnect(), not in DoPassive(), so it is one that still stands there when the shot is
 * due. Hit() tells whether it killed, and that alone leads on to Cheer().
 */
#include "engine/base/random.h"
#include "passives/msia/msia.h"
#include "passives/skill_source.h"
#include "passives/skill_steps.h"
#include "passives/skill_text.h"

namespace {

// Shoots his ball at a random enemy. A kill makes him faster and stronger for some time, and from level 1 on has an
// even chance to earn him a charge.
class CardPass_010011_HangTiger final : public CardPassive {
 public:
  SkillFields Fields() const override {
    return {.values = {"damage % of attack", "attack speed %", "attack %", "seconds"},
            .points = {"damage_factor", "attack_speed", "attack", "seconds"}};
  }

  void OnPassiveConnect(int) override {
    Plate* goal = Enemies().GetAnyOccupiedPlate(true);
    if (!goal) return;
    const SkillSource source(*card);
    effects::Shake();
    // The card is tested after the hit, as Cheer() relies on it for the plate, the buffs and the
    // charge.
    if (source.Hit(*goal, source.Roll(DamageMultiplier())) && card) Cheer();
  }

 private:
  float DamageMultiplier() const { return Percent(0) + GetUpgradedSkillValue(0); }
  float AttackSpeedBonus() const { return Value(1) + GetUpgradedSkillValue(1); }
  float AttackBonus() const { return Value(2) + GetUpgradedSkillValue(2); }
  float Duration() const { return Value(3) + GetUpgradedSkillValue(3); }

  std::string Describe(const std::string& format) const override {
    return skill::Text(format, DamageMultiplier(), AttackSpeedBonus(), AttackBonus(), Duration());
  }

  bool DoPassive() override { return AnyEnemyReady() && StartPassive(); }

  void Cheer() {
    const skill::Buffs buffs{{CardBuffType::AttackSpeed, AttackSpeedBonus()}, {CardBuffType::Attack, AttackBonus()}};
    skill::BuffCards({card->CurrentPlate()}, Duration(), buffs);
    // The upper bound is left out, so Int(0, 2) gives 0 or 1, and 0 earns the charge. At level 0
    // the method returns before a number is drawn.
    if (PassiveLevel() < 1 || Random::Game().Int(0, 2) > 0) return;
    card->AddPassive(1);
    effects::Show(GameplayEffectType::StackPlate, *card->CurrentPlate());
  }
};

}  // namespace

std::unique_ptr<CardPassive> MakeHangTiger() { return std::make_unique<CardPass_010011_HangTiger>(); }
