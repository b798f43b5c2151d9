#include "core/shell/audio_manager.h"
#include "passives/frd/frd.h"
#include "passives/skill_source.h"
#include "passives/skill_steps.h"
#include "passives/skill_text.h"

namespace {

// Gives another friend a charge, health and attack for some time. From level 1 on, the patient is also immune.
class CardPass_000006_Nurse final : public CardPassive {
 public:
  SkillFields Fields() const override {
    return {.values = {"health %", "attack %", "seconds", "immune seconds"},
            .points = {"health", "attack", "seconds", "immune_seconds"}};
  }

  void OnPassiveConnect(int) override {
    Plate* patient = FindPatient();
    if (!patient) return;
    const skill::Buffs buffs{{CardBuffType::Health, HealthBonus()}, {CardBuffType::Attack, AttackBonus()}};
    patient->Target()->AddPassive(1);
    skill::BuffCards({patient}, Duration(), buffs, [](const Plate& plate) {
      skill::ShowBuffs(plate, {CardBuffType::Health, CardBuffType::Attack}, true);
    });
    if (PassiveLevel() > 0) effects::GrantImmunity({patient}, ImmuneDuration());
    AudioManager::PlayAudio(AudioId::SFX_Nurse_Skill);
  }

  std::string GetPassiveUpgradeDescription(const std::string& format, int) const override {
    return skill::Text(format, ImmuneDuration());
  }

 private:
  float HealthBonus() const { return Value(0) + GetUpgradedSkillValue(0); }
  float AttackBonus() const { return Value(1) + GetUpgradedSkillValue(1); }
  float Duration() const { return Value(2) + GetUpgradedSkillValue(2); }
  float ImmuneDuration() const { return Value(3) + GetUpgradedSkillValue(3); }

  std::string Describe(const std::string& format) const override {
    return skill::Text(format, HealthBonus(), AttackBonus(), Duration());
  }

  bool DoPassive() override { return AnyEnemyReady() && FindPatient() && StartPassive(); }

  Plate* FindPatient() const { return Friends().GetAnyOccupiedPlate(true, card->Id(), CardType::Friend); }
};

}  // namespace

std::unique_ptr<CardPassive> MakeNurse() { return std::make_unique<CardPass_000006_Nurse>(); }
