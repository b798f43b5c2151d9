#include "passives/seabie/seabie.h"
#include "passives/skill_source.h"
#include "passives/skill_steps.h"
#include "passives/skill_text.h"

namespace {

// Puts on her armour: more health for some time, but less of it for every man on her side. From level 1 on, every woman
// makes it last longer.
class CardPass_050010_Seahorse final : public CardPassive {
 public:
  SkillFields Fields() const override {
    return {.values = {"health %", "seconds", "less % per man", "seconds per woman"},
            .points = {"health", "seconds"},
            .connects = {1}};
  }

  void OnPassiveConnect(int id) override {
    if (id != 1) return;
    const float health = HealthBonus() - ReductionPerMale() * Count(Gender::Male);
    const float seconds = PassiveLevel() > 0 ? Duration() + BonusPerFemale() * Count(Gender::Female) : Duration();
    skill::BuffCards({card->CurrentPlate()}, seconds, {{CardBuffType::Health, health}});
  }

  std::string GetPassiveUpgradeDescription(const std::string& format, int) const override {
    return skill::Text(format, BonusPerFemale());
  }

 private:
  float HealthBonus() const { return Value(0) + GetUpgradedSkillValue(0); }
  float Duration() const { return Value(1) + GetUpgradedSkillValue(1); }
  float ReductionPerMale() const { return Value(2); }
  float BonusPerFemale() const { return Value(3); }  // Seconds.

  std::string Describe(const std::string& format) const override {
    return skill::Text(format, HealthBonus(), Duration(), ReductionPerMale());
  }

  bool DoPassive() override { return StartPassive(); }

  float Count(Gender gender) const { return static_cast<float>(Friends().GetPlatesWithGender(gender).size()); }
};

}  // namespace

std::unique_ptr<CardPassive> MakeSeahorse() { return std::make_unique<CardPass_050010_Seahorse>(); }
