#include "core/shell/audio_manager.h"
#include "passives/frd/frd.h"
#include "passives/skill_source.h"
#include "passives/skill_steps.h"
#include "passives/skill_text.h"

namespace {

// Heals the most hurt card of its own side. From level 1 on, that card also gains health for some time.
class CardPass_000000_Fisherman final : public CardPassive {
 public:
  SkillFields Fields() const override {
    return {.values = {"heal % of attack", "health %", "seconds"},
            .points = {"heal_factor", "health", "seconds"},
            .connects = {1, 2}};
  }

  void OnPassiveConnect(int id) override {
    if (id == 1) HealMostHurt();
    if (id == 2) AudioManager::PlayAudio(AudioId::SFX_Fisherman_Skill);
  }

  std::string GetPassiveUpgradeDescription(const std::string& format, int) const override {
    return skill::Text(format, HealthBuff(), Duration());
  }

 private:
  float HealMultiplier() const { return Percent(0) + GetUpgradedSkillValue(0); }
  float HealthBuff() const { return Value(1) + GetUpgradedSkillValue(1); }
  float Duration() const { return Value(2) + GetUpgradedSkillValue(2); }

  std::string Describe(const std::string& format) const override { return skill::Text(format, HealMultiplier()); }

  // The charge waits until somebody is hurt.
  bool DoPassive() override { return Friends().GetPlateWithLowestHealth() && StartPassive(); }

  void HealMostHurt() {
    // Who was hurt when we started may be dead by now.
    Plate* plate = Friends().GetPlateWithLowestHealth();
    if (!plate) return;
    skill::Heal(*plate, SkillSource(*card).Attack() * HealMultiplier());
    if (PassiveLevel() < 1) return;
    skill::BuffCards({plate}, Duration(), {{CardBuffType::Health, HealthBuff()}},
                     [](const Plate& healed) { effects::Show(GameplayEffectType::NormalGameBuff, healed); });
  }
};

}  // namespace

std::unique_ptr<CardPassive> MakeFisherman() { return std::make_unique<CardPass_000000_Fisherman>(); }
