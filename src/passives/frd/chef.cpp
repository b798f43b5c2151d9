#include "core/shell/audio_manager.h"
#include "passives/frd/frd.h"
#include "passives/skill_source.h"
#include "passives/skill_steps.h"
#include "passives/skill_text.h"

namespace {

// Throws knives at the first two enemies, who lose health for some time. From level 1 on, every kill heals him.
class CardPass_000003_Chef final : public CardPassive {
 public:
  SkillFields Fields() const override {
    return {.values = {"damage % of attack", "health down %", "seconds", "heal % of health per kill"},
            .points = {"damage_factor", "health_down", "seconds"},
            .connects = {1, 2}};
  }

  void OnPassiveConnect(int id) override {
    if (id == 1) ThrowKnives();
    if (id == 2) AudioManager::PlayAudio(AudioId::SFX_Chef_Skill);
  }

  std::string GetPassiveUpgradeDescription(const std::string& format, int) const override {
    return skill::Text(format, HealShare() * 100);
  }

 private:
  float DamageMultiplier() const { return Percent(0) + GetUpgradedSkillValue(0); }
  float HealthDebuff() const { return Value(1) + GetUpgradedSkillValue(1); }
  float Duration() const { return Value(2) + GetUpgradedSkillValue(2); }
  float HealShare() const { return Percent(3); }

  std::string Describe(const std::string& format) const override {
    return skill::Text(format, DamageMultiplier(), HealthDebuff(), Duration());
  }

  bool DoPassive() override { return AnyEnemyReady() && StartPassive(); }

  void ThrowKnives() {
    Plates targets = PlateController::TrimToReadyOnly(Enemies().ActivePlates());
    if (targets.empty()) return;
    if (targets.size() > 2) targets.resize(2);
    const SkillSource source(*card);
    for (Plate* target : targets) {
      if (source.Hit(*target, source.Roll(DamageMultiplier())) && PassiveLevel() > 0) HealItself();
      effects::Show(GameplayEffectType::SlashedImpact, *target);
    }
    skill::DebuffCards(targets, Duration(), {{CardBuffType::Health, HealthDebuff()}});
    AudioManager::PlayAudio(AudioId::SFX_Debuff);
  }

  void HealItself() {
    // Whoever he hits may strike back.
    if (card) skill::Heal(*card->CurrentPlate(), card->Stats().health.MaxValue() * HealShare());
  }
};

}  // namespace

std::unique_ptr<CardPassive> MakeChef() { return std::make_unique<CardPass_000003_Chef>(); }
