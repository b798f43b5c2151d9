/*
 * Schedules a series of delayed hits at a single connect. DoPassive checks that Targets holds
 * somebody ready; OnPassiveConnect then fixes the damage and queues all breaths, and Burn works
 * out each hit when it lands.
 */
#include <algorithm>

#include "core/shell/audio_manager.h"
#include "passives/msia/msia.h"
#include "passives/skill_source.h"
#include "passives/skill_steps.h"
#include "passives/skill_text.h"

namespace {

// Breathes fire at the enemy front several times, weaker each time. Oil burns much hotter. From level 1 on, the fire
// reaches everybody.
class CardPass_010003_Skorly final : public CardPassive {
 public:
  SkillFields Fields() const override {
    return {.values = {"damage % of attack", "breaths", "seconds between breaths", "weaker each breath %"},
            .points = {"damage_factor"}};
  }

  void OnPassiveConnect(int) override {
    const SkillSource source(*card);
    // Taken once, so a change of his attack between two breaths doesn't alter the later ones.
    const Number damage = source.Attack() * DamageMultiplier();
    for (int breath = 0; breath < BreathCount(); ++breath) {
      // Falls in even steps from the full damage: with 20% less a breath, the factors are 1, 0.8
      // and 0.6.
      const float factor = 1 - DecreasePerBreath() * static_cast<float>(breath);
      // The lambda copies what it needs and Burn is static, so a late breath doesn't reach back
      // into this passive.
      skill::After(Interval() * static_cast<float>(breath), Targets(), [=](Plate& plate) {
        // Readiness is tested when the breath lands, not when it is queued. The impact shows
        // either way.
        if (plate.IsReady()) Burn(source, plate, damage, factor);
        effects::Show(GameplayEffectType::BigFireImpact, plate);
      });
    }
    AudioManager::PlayAudio(AudioId::SFX_Skorbly_Skill);
  }

 private:
  // Here the upgrade is a share of the attack, not percent points: 0.2 adds a fifth of it.
  float DamageMultiplier() const { return Percent(0) + GetUpgradedSkillValue(0); }
  int BreathCount() const { return static_cast<int>(Value(1)); }
  float Interval() const { return Value(2); }
  float DecreasePerBreath() const { return Percent(3); }

  std::string Describe(const std::string& format) const override {
    return skill::Text(format, DamageMultiplier(), BreathCount(), Interval(), DecreasePerBreath(),
                       DecreasePerBreath() * 100);
  }

  bool DoPassive() override {
    if (PlateController::TrimToReadyOnly(Targets()).empty()) return false;
    StartPassive();
    AudioManager::PlayAudio(AudioId::SFX_Skorbly_StartSkill);
    return true;
  }

  const Plates& Targets() const { return PassiveLevel() > 0 ? Enemies().ActivePlates() : Enemies().FrontlinePlates(); }

  static void Burn(const SkillSource& source, Plate& plate, const Number& damage, float factor) {
    const float oil = skill::OilFactor(plate, {GameTagId::Oily, GameTagId::BigOil});
    // The floor of 1 comes before the weakening, so a late breath can fall below it: 0.4 is raised
    // to 1 and a factor of 0.6 leaves 0.6.
    source.Hit(plate, {std::max(damage * oil, Number(1)) * factor});
    effects::Show(oil > 1 ? GameplayEffectType::BurnedOilyEffect : GameplayEffectType::BurnedEffect, plate);
  }
};

}  // namespace

std::unique_ptr<CardPassive> MakeSkorly() { return std::make_unique<CardPass_010003_Skorly>(); }
