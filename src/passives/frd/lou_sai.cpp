#include <algorithm>

#include "core/shell/audio_manager.h"
#include "passives/frd/frd.h"
#include "passives/skill_source.h"
#include "passives/skill_steps.h"
#include "passives/skill_text.h"

namespace {

// Drives the neutrals of his side on: more attack and attack speed for some time. At level 0 they pay for it with their
// health, though never with all of it.
class CardPass_000010_LouSai final : public CardPassive {
 public:
  SkillFields Fields() const override {
    return {.values = {"costs % of health", "attack %", "attack speed %", "seconds"},
            .points = {"attack", "attack_speed", "seconds"}};
  }

  void OnPassiveConnect(int) override {
    const Plates workers = Workers();
    if (workers.empty()) return;
    if (PassiveLevel() < 1) TakeHealth(workers);
    const skill::Buffs buffs{{CardBuffType::Attack, AttackBuff()}, {CardBuffType::AttackSpeed, AttackSpeedBuff()}};
    skill::BuffPlates(workers, Duration(), buffs);
    AudioManager::PlayAudio(AudioId::SFX_LouSai_Skill);
  }

 private:
  float HealthCost() const { return Percent(0); }
  float AttackBuff() const { return Value(1) + GetUpgradedSkillValue(0); }
  float AttackSpeedBuff() const { return Value(2) + GetUpgradedSkillValue(1); }
  float Duration() const { return Value(3) + GetUpgradedSkillValue(2); }

  std::string Describe(const std::string& format) const override {
    return skill::Text(format, HealthCost() * 100, AttackBuff(), AttackSpeedBuff(), Duration());
  }

  bool DoPassive() override { return !Workers().empty() && StartPassive(); }

  Plates Workers() const { return Friends().GetPlatesWithType(CardType::Neutral); }

  void TakeHealth(const Plates& workers) const {
    const SkillSource source(*card);
    for (Plate* plate : workers) {
      const Number& health = plate->Target()->Stats().health.CurrentValue();
      const Number mostToTake = std::max(health - Number(1), Number(0));
      source.Hit(*plate, {std::min(health * HealthCost(), mostToTake)});
    }
  }
};

}  // namespace

std::unique_ptr<CardPassive> MakeLouSai() { return std::make_unique<CardPass_000010_LouSai>(); }
