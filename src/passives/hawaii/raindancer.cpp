/*
 * Weakens the foremost enemy line in attack, health and attack speed, then makes friends immune
 * for a time. Both halves happen in one go in OnPassiveConnect(), the enemies first. The level
 * decides twice: over the strength of the debuffs and over who is kept immune.
 */
#include "board/card/card.h"
#include "passives/hawaii/hawaii.h"
#include "passives/skill_steps.h"
#include "passives/skill_text.h"

namespace {

// Rains on the foremost line of the enemies, which gets weaker in everything; at level 2 much more. Her own foremost
// line stays dry and immune, from level 1 on everybody on her side.
class CardPass_040003_Raindancer final : public CardPassive {
 public:
  SkillFields Fields() const override {
    return {.values = {"immune seconds", "attack down %", "health down %", "attack speed down %", "seconds",
                       "stronger at level 2"},
            .points = {"immune_seconds", "seconds"}};
  }

  void OnPassiveConnect(int) override {
    // DoPassive() asked the same before the start, but the enemies may have gone since. Without
    // them her friends get no immunity either.
    if (!AnyEnemyReady()) return;
    // The factor works on the three debuffs alike, not on their duration: with a factor of 2, 15 %
    // less attack becomes 30 %.
    const float factor = PassiveLevel() > 1 ? DownpourFactor() : 1;
    const skill::Buffs debuffs{{CardBuffType::Attack, AttackDebuff() * factor},
                               {CardBuffType::Health, HealthDebuff() * factor},
                               {CardBuffType::AttackSpeed, AttackSpeedDebuff() * factor}};
    skill::DebuffPlates(Enemies().GetForemostLine(), DebuffDuration(), debuffs);
    const Plates ownLine = PlateController::TrimToReadyOnly(Friends().GetForemostLine());
    // Her foremost line decides even when the whole side would be covered: if nobody in it is
    // ready, no one becomes immune, though the enemies keep their debuffs.
    if (ownLine.empty()) return;
    effects::GrantImmunity(PassiveLevel() > 0 ? Friends().GetOccupiedPlates() : ownLine, ImmuneDuration(),
                           GameplayEffectType::RaindancerImmuneEffect);
  }

  std::string GetPassiveUpgradeDescription(const std::string& format, int) const override {
    return skill::Text(format, ImmuneDuration(), DownpourFactor());
  }

 private:
  float ImmuneDuration() const { return Value(0) + GetUpgradedSkillValue(0); }
  float AttackDebuff() const { return Value(1); }
  float HealthDebuff() const { return Value(2); }
  float AttackSpeedDebuff() const { return Value(3); }
  float DebuffDuration() const { return Value(4) + GetUpgradedSkillValue(1); }
  float DownpourFactor() const { return Value(5); }

  std::string Describe(const std::string& format) const override {
    return skill::Text(format, ImmuneDuration(), AttackDebuff(), HealthDebuff(), AttackSpeedDebuff(), DebuffDuration());
  }

  bool DoPassive() override { return AnyEnemyReady() && StartPassive(); }
};

}  // namespace

std::unique_ptr<CardPassive> MakeRaindancer() { return std::make_unique<CardPass_040003_Raindancer>(); }
