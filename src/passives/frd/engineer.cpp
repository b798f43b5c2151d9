#include <algorithm>

#include "core/shell/audio_manager.h"
#include "passives/frd/frd.h"
#include "passives/skill_source.h"
#include "passives/skill_steps.h"
#include "passives/skill_text.h"

namespace {

// Shields himself with health for some time. From level 1 on, he also patches himself up to a part of it.
class CardPass_000008_Engineer final : public CardPassive {
 public:
  SkillFields Fields() const override {
    return {.values = {"health %", "seconds", "patches up to health %"},
            .points = {"health", "seconds", "floor"},
            .connects = {1, 2}};
  }

  void OnPassiveConnect(int id) override {
    if (id == 1) Shield();
    if (id == 2) AudioManager::PlayAudio(AudioId::SFX_Engineer_Skill);
  }

  std::string GetPassiveUpgradeDescription(const std::string& format, int) const override {
    return skill::Text(format, HealthThreshold() * 100);
  }

 private:
  float HealthBonus() const { return Value(0) + GetUpgradedSkillValue(0); }
  float Duration() const { return Value(1) + GetUpgradedSkillValue(1); }
  float HealthThreshold() const { return std::clamp(Percent(2) + GetUpgradedSkillValue(2) / 100, 0.f, 0.9f); }

  std::string Describe(const std::string& format) const override {
    return skill::Text(format, HealthBonus(), Duration());
  }
  bool DoPassive() override { return StartPassive(); }

  void Shield() {
    Plate& plate = *card->CurrentPlate();
    skill::BuffCards({&plate}, Duration(), {{CardBuffType::Health, HealthBonus()}});
    effects::ShowOnCards(GameplayEffectType::EngineerShielded, {&plate}, Duration());
    if (PassiveLevel() > 0 && card->HealthPercent() < HealthThreshold()) {
      card->SetHealthPercent(HealthThreshold());
      effects::Show(GameplayEffectType::Heal, plate);
      AudioManager::PlayAudio(AudioId::SFX_Heal);
    }
  }
};

}  // namespace

std::unique_ptr<CardPassive> MakeEngineer() { return std::make_unique<CardPass_000008_Engineer>(); }
