/*
 * Hits one random enemy with a critical strike and then looks at what is left of it. If the enemy
 * is still healthy enough, he gets charge instead of a second hit on the spot, so the next stab
 * goes through DoPassive and picks its target anew.
 */
#include "passives/eggy/eggy.h"
#include "passives/skill_source.h"
#include "passives/skill_steps.h"
#include "passives/skill_text.h"

namespace {

// Stabs a random enemy, always critically. When it is still healthy afterwards he stabs again, from level 1 on sooner.
class CardPass_070009_ScarabAssassin final : public CardPassive {
 public:
  SkillFields Fields() const override {
    return {.values = {"damage % of attack", "again above health %", "again above health % at level 1"},
            .points = {"damage_factor"},
            .connects = {1}};
  }

  void OnPassiveConnect(int id) override {
    if (id == 1) Stab();
  }

  std::string GetPassiveUpgradeDescription(const std::string& format, int) const override {
    // Asks for level 1 by number, so the text shows that threshold whatever level he has; Describe
    // does the same with level 0.
    return skill::Text(format, HealthyFrom(1) * 100);
  }

 private:
  float DamageMultiplier() const { return Percent(0) + GetUpgradedSkillValue(0); }
  float HealthyFrom(int level) const { return Percent(level > 0 ? 2 : 1); }

  std::string Describe(const std::string& format) const override {
    return skill::Text(format, DamageMultiplier(), HealthyFrom(0) * 100);
  }

  bool DoPassive() override { return AnyEnemyReady() && StartPassive(); }

  void Stab() const {
    Plate* target = Enemies().GetAnyOccupiedPlate(true);
    if (!target) return;
    effects::Shake();
    effects::Show(GameplayEffectType::ScorpiiImpactEffect, *target);
    const SkillSource source(*card);
    const bool isKilled = source.Hit(*target, source.Critical(DamageMultiplier()));
    // A kill earns no second stab. He may be gone after the hit, and the target must be ready
    // before its card is read below.
    if (isKilled || !card || !target->IsReady()) return;
    // With a threshold of 50%, an enemy left at 60% gives him charge and one left at 40% does not.
    if (target->Target()->HealthPercent() >= HealthyFrom(PassiveLevel())) skill::GiveCharge(*card);
  }
};

}  // namespace

std::unique_ptr<CardPassive> MakeScarabAssassin() { return std::make_unique<CardPass_070009_ScarabAssassin>(); }
