#include "passives/seabie/seabie.h"
#include "passives/seabie/whirlpool.h"
#include "passives/skill_steps.h"
#include "passives/skill_text.h"

namespace {

// Slashes random enemies several times. The last slash is stronger for every critical one before. From level 1 on,
// these leave whirlpools; at level 2 they give attack to the Assassins of his side.
class CardPass_050009_SwordFish final : public CardPassive {
 public:
  SkillFields Fields() const override {
    return {.values = {"damage % of attack", "last slash % per critical", "attack % per critical", "seconds"},
            .points = {"damage_factor", "last_slash", "attack"},
            .connects = {1, 2, 3}};
  }

  void OnPassiveConnect(int id) override {
    if (id == 2) criticalCount = 0;
    if (id == 1 || id == 2) Slash(1);
    if (id == 3) LastSlash();
  }

  std::string GetPassiveUpgradeDescription(const std::string& format, int) const override {
    return skill::Text(format, AssassinAttackBonus(), AssassinDuration());
  }

 private:
  float DamageMultiplier() const { return Percent(0) + GetUpgradedSkillValue(0); }
  float LastSlashBonus() const { return Percent(1) + GetUpgradedSkillValue(1) / 100; }
  float AssassinAttackBonus() const { return Value(2) + GetUpgradedSkillValue(2); }
  float AssassinDuration() const { return Value(3); }

  std::string Describe(const std::string& format) const override {
    return skill::Text(format, DamageMultiplier(), LastSlashBonus() * 100);
  }

  bool DoPassive() override { return AnyEnemyReady() && StartPassive(); }

  void Slash(float factor) {
    Plate* target = Enemies().GetAnyOccupiedPlate(true);
    if (!target) return;
    effects::ShakeSlightly();
    const SkillSource source(*card);
    DamageInfo hit = source.Roll(DamageMultiplier());
    if (hit.type == DamageType::Critical) {
      ++criticalCount;
      if (PassiveLevel() > 0) whirlpool::Open(source, {target}, hit.value);
    }
    hit.value = hit.value * factor;
    source.Hit(*target, hit);
    effects::Show(GameplayEffectType::SwordfishImpactEffect, *target);
  }

  void LastSlash() {
    Slash(1 + LastSlashBonus() * static_cast<float>(criticalCount));
    if (PassiveLevel() > 1 && criticalCount > 0) {
      skill::BuffPlates(Friends().GetPlatesWithAttribute(CardAttribute::Assassin), AssassinDuration(),
                        {{CardBuffType::Attack, AssassinAttackBonus() * static_cast<float>(criticalCount)}});
    }
    criticalCount = 0;
  }

  int criticalCount = 0;  // In this cast.
};

}  // namespace

std::unique_ptr<CardPassive> MakeSwordfish() { return std::make_unique<CardPass_050009_SwordFish>(); }
