#include "board/card/card.h"
#include "board/plates/game_tag_effects.h"
#include "core/constants/game_constant_data.h"
#include "passives/hawaii/hawaii.h"
#include "passives/skill_steps.h"
#include "passives/skill_text.h"

namespace {

// Oils the foremost line of the enemies: it gets slower and burns hotter. From level 1 on there is more oil, which also
// takes health.
class CardPass_040002_Oilmon final : public CardPassive {
 public:
  SkillFields Fields() const override {
    return {.values = {"attack speed down %", "seconds", "health down %"}, .points = {"seconds", "health_down"}};
  }

  void OnPassiveConnect(int) override {
    const Plates line = Enemies().GetForemostLine();
    if (line.empty()) return;
    if (PassiveLevel() < 1) return GameTagEffects::ApplyOil(Duration(), line);
    skill::DebuffPlates(line, Duration(), {{CardBuffType::Health, HealthDebuff()}});
    GameTagEffects::ApplyBigOil(Duration(), line);
  }

  std::string GetPassiveUpgradeDescription(const std::string& format, int) const override {
    return skill::Text(format, ShownSlowdown(), Duration(), HealthDebuff(), GameConstantData::BigOilExtraDamage);
  }

 private:
  float ShownSlowdown() const { return Value(0); }  // For the text: all oil slows alike.
  float Duration() const { return Value(1) + GetUpgradedSkillValue(0); }
  float HealthDebuff() const { return Value(2) + GetUpgradedSkillValue(1); }

  std::string Describe(const std::string& format) const override {
    return skill::Text(format, ShownSlowdown(), Duration(), GameConstantData::OilyExtraDamage);
  }

  bool DoPassive() override { return AnyEnemyReady() && StartPassive(); }
};

}  // namespace

std::unique_ptr<CardPassive> MakeOilmon() { return std::make_unique<CardPass_040002_Oilmon>(); }
