#include <cmath>

#include "passives/seabie/seabie.h"
#include "passives/seabie/whirlpool.h"
#include "passives/skill_steps.h"
#include "passives/skill_text.h"

namespace {

// Fires a harpoon through the row and the column of the foremost enemy. From level 1 on, every plate that it crosses
// may turn into a whirlpool.
class CardPass_050011_Scuba final : public CardPassive {
 public:
  SkillFields Fields() const override {
    return {.values = {"damage % of attack", "whirlpool chance %"}, .points = {"damage_factor", "whirlpool_chance"}};
  }

  void OnPassiveConnect(int) override {
    const Plate* centre = ForemostEnemy();
    if (!centre) return;
    effects::Shake();
    const SkillSource source(*card);
    Plates whirled;
    for (Plate* plate : Enemies().GetCrossPlates(*centre)) {
      source.Hit(*plate, source.Roll(DamageMultiplier()));
      if (PassiveLevel() > 0 && skill::Roll(WhirlpoolChance())) whirled.push_back(plate);
      effects::Show(GameplayEffectType::SnipperImpactEffect, *plate);
    }
    whirlpool::Open(source, whirled, source.Attack());
  }

  std::string GetPassiveUpgradeDescription(const std::string& format, int) const override {
    return skill::Text(format, WhirlpoolChance());
  }

 private:
  float DamageMultiplier() const { return Percent(0) + GetUpgradedSkillValue(0); }
  float WhirlpoolChance() const { return Value(1) + std::trunc(GetUpgradedSkillValue(1)); }

  std::string Describe(const std::string& format) const override { return skill::Text(format, DamageMultiplier()); }
  bool DoPassive() override { return AnyEnemyReady() && StartPassive(); }
};

}  // namespace

std::unique_ptr<CardPassive> MakeScuba() { return std::make_unique<CardPass_050011_Scuba>(); }
