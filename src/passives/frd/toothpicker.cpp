#include "core/shell/audio_manager.h"
#include "passives/frd/frd.h"
#include "passives/skill_source.h"
#include "passives/skill_text.h"

namespace {

// Picks at the foremost enemy, from level 1 on twice.
class CardPass_000009_Toothpicker final : public CardPassive {
 public:
  SkillFields Fields() const override {
    return {.values = {"damage % of attack"}, .points = {"damage_percent"}, .connects = {1, 2}};
  }

  void OnPassiveConnect(int id) override {
    if (id == 1 || (id == 2 && PassiveLevel() > 0)) Pick();
  }

 private:
  float DamageMultiplier() const { return Percent(0) + GetUpgradedSkillValue(0) / 100; }

  std::string Describe(const std::string& format) const override {
    return skill::Text(format, DamageMultiplier() * 100);
  }
  bool DoPassive() override { return AnyEnemyReady() && StartPassive(); }

  void Pick() {
    Plate* target = ForemostEnemy();
    if (!target) return;
    const SkillSource source(*card);
    source.Hit(*target, source.Roll(DamageMultiplier()));
    AudioManager::PlayAudio(AudioId::SFX_ToothPicker_Skill);
  }
};

}  // namespace

std::unique_ptr<CardPassive> MakeToothpicker() { return std::make_unique<CardPass_000009_Toothpicker>(); }
