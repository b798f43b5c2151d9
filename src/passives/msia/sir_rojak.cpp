/*
 * Draws one stat at the connect and changes it for whole sides at once. The same stat and the same
 * seconds serve the buff of the friends and the debuff of the enemies, and the level decides how
 * long it lasts and whether the enemies are touched.
 */
#include "engine/base/random.h"
#include "passives/msia/msia.h"
#include "passives/skill_source.h"
#include "passives/skill_steps.h"
#include "passives/skill_text.h"

namespace {

// His whole side gains some of a random stat for some time, from level 1 on for twice as long. At level 2 the enemies
// lose some of the same.
class CardPass_010012_SirRojak final : public CardPassive {
 public:
  SkillFields Fields() const override {
    return {.values = {"buff %", "seconds", "debuff %"}, .points = {"buff", "seconds", "debuff"}};
  }

  void OnPassiveConnect(int) override {
    // Draws from 0 up to but not including Count, so a stat added before Count joins the draw by
    // itself.
    const auto taste = static_cast<CardBuffType>(Random::Game().Int(0, ToInt(CardBuffType::Count)));
    // The upgrade is doubled too: 10 seconds and an upgrade of 2 make 24.
    const float seconds = PassiveLevel() > 0 ? Duration() * 2 : Duration();
    skill::BuffPlates(Friends().ActivePlates(), seconds, {{taste, Buff()}});
    if (PassiveLevel() < 2) return;
    skill::DebuffPlates(Enemies().ActivePlates(), seconds, {{taste, Debuff()}});
  }

  std::string GetPassiveUpgradeDescription(const std::string& format, int level) const override {
    return level == 2 ? skill::Text(format, Debuff()) : format;
  }

 private:
  float Buff() const { return Value(0) + GetUpgradedSkillValue(0); }
  float Duration() const { return Value(1) + GetUpgradedSkillValue(1); }
  float Debuff() const { return Value(2) + GetUpgradedSkillValue(2); }

  std::string Describe(const std::string& format) const override { return skill::Text(format, Buff(), Duration()); }
  bool DoPassive() override { return AnyEnemyReady() && StartPassive(); }
};

}  // namespace

std::unique_ptr<CardPassive> MakeSirRojak() { return std::make_unique<CardPass_010012_SirRojak>(); }
