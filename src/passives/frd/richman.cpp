#include "core/shell/audio_manager.h"
#include "passives/frd/frd.h"
#include "passives/skill_source.h"
#include "passives/skill_steps.h"
#include "passives/skill_text.h"

namespace {

// Hits the foremost enemy and splashes those above, below and behind it. From level 1 on, he may throw again at once.
class CardPass_000012_Richman final : public CardPassive {
 public:
  SkillFields Fields() const override {
    return {.values = {"damage % of attack", "splash %", "charge chance %"},
            .points = {"damage_factor", "splash"},
            .connects = {1, 2}};
  }

  void OnPassiveConnect(int id) override {
    if (id == 1) ThrowCoins();
    if (id == 2) AudioManager::PlayAudio(AudioId::SFX_RichMan_Skill);
  }

  std::string GetPassiveUpgradeDescription(const std::string& format, int) const override {
    return skill::Text(format, AdditionalChance());
  }

 private:
  float DamageMultiplier() const { return Percent(0) + GetUpgradedSkillValue(0); }
  float SplashShare() const { return Percent(1) + GetUpgradedSkillValue(1) / 100; }
  float AdditionalChance() const { return Value(2); }

  std::string Describe(const std::string& format) const override {
    return skill::Text(format, DamageMultiplier(), SplashShare() * 100);
  }

  bool DoPassive() override { return AnyEnemyReady() && StartPassive(); }

  void ThrowCoins() {
    Plate* target = ForemostEnemy();
    if (!target) return;
    const SkillSource source(*card);
    HitWithCoins(source, *target, DamageMultiplier());
    for (Plate* beside : {target->upPlate, target->downPlate, target->backPlate}) {
      if (beside && beside->IsReady()) HitWithCoins(source, *beside, DamageMultiplier() * SplashShare());
    }
    effects::Shake();
    if (card && PassiveLevel() > 0 && skill::RollFrom0(AdditionalChance())) skill::GiveCharge(*card);
  }

  static void HitWithCoins(const SkillSource& source, Plate& plate, float share) {
    source.Hit(plate, source.Roll(share));
    effects::Show(GameplayEffectType::DawgEyesImpactEffect, plate);
  }
};

}  // namespace

std::unique_ptr<CardPassive> MakeRichman() { return std::make_unique<CardPass_000012_Richman>(); }
