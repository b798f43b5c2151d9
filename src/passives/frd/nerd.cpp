#include "core/shell/audio_manager.h"
#include "passives/frd/frd.h"
#include "passives/skill_source.h"
#include "passives/skill_steps.h"
#include "passives/skill_text.h"

namespace {

// A sure critical hit on a whole row of enemies. From level 1 on, it grows with his own health.
class CardPass_000004_Nerd final : public CardPassive {
 public:
  SkillFields Fields() const override {
    return {.values = {"damage % of attack", "bonus at full health %"}, .points = {"damage_factor", "healthy_factor"}};
  }

  void OnPassiveConnect(int) override {
    const SkillSource source(*card);
    DamageInfo hit = source.Critical(DamageMultiplier());
    if (PassiveLevel() > 0) hit.value = hit.value * (1 + card->HealthPercent() * BonusAtFullHealth());
    if (AnyEnemyReady()) effects::Shake();
    for (Plate* plate : Enemies().GetForemostRow()) {
      source.Hit(*plate, hit);
      effects::Show(GameplayEffectType::BigImpact, *plate);
      AudioManager::PlayAudio(AudioId::SFX_Nerd_Skill_Impact);
    }
  }

  std::string GetPassiveUpgradeDescription(const std::string& format, int) const override {
    return skill::Text(format, BonusAtFullHealth(), BonusAtFullHealth() * 100);
  }

 private:
  float DamageMultiplier() const { return Percent(0) + GetUpgradedSkillValue(0); }
  float BonusAtFullHealth() const { return Percent(1) + GetUpgradedSkillValue(1); }

  std::string Describe(const std::string& format) const override { return skill::Text(format, DamageMultiplier()); }

  bool DoPassive() override {
    if (!AnyEnemyReady()) return false;
    StartPassive();
    AudioManager::PlayAudio(AudioId::SFX_Nerd_Skill_Charge);
    return true;
  }
};

}  // namespace

std::unique_ptr<CardPassive> MakeNerd() { return std::make_unique<CardPass_000004_Nerd>(); }
