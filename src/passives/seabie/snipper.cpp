#include <algorithm>

#include "core/shell/audio_manager.h"
#include "engine/base/random.h"
#include "passives/seabie/seabie.h"
#include "passives/seabie/whirlpool.h"
#include "passives/skill_steps.h"
#include "passives/skill_text.h"

namespace {

// Shoots at some random enemies, harder each time. From level 1 on, it hits more of them and is often ready
// again at once.
class CardPass_050003_Snipper final : public CardPassive {
 public:
  SkillFields Fields() const override {
    return {.values = {"damage % of attack", "damage % of attack per shot before", "enemies", "shots counted",
                       "enemies at level 1"},
            .points = {"shot_damage", "damage_factor"}};
  }

  void OnPassiveConnect(int) override {
    const Plates targets = Enemies().GetSomeReadyPlate(PassiveLevel() > 0 ? UpgradedTargetCount() : TargetCount());
    if (targets.empty()) return;
    effects::Shake();
    AudioManager::PlayAudio({AudioId::SFX_EggyLegend_Skill_Laser1, AudioId::SFX_EggyLegend_Skill_Laser2,
                             AudioId::SFX_EggyLegend_Skill_Laser3});
    if (PassiveLevel() > 0 && Random::Game().Int(0, 4) > 0) skill::GiveCharge(*card);
    const SkillSource source(*card);
    const float share = DamageMultiplier() + DamagePerShot() * static_cast<float>(shotCount);
    shotCount = std::min(shotCount + 1, MostShots());
    for (Plate* plate : targets) {
      source.Hit(*plate, whirlpool::Boost(source.Roll(share), *plate));
      effects::Show(GameplayEffectType::SnipperImpactEffect, *plate);
    }
  }

  std::string GetPassiveUpgradeDescription(const std::string& format, int) const override { return Describe(format); }

 private:
  float DamageMultiplier() const { return Percent(0) + GetUpgradedSkillValue(1); }
  float DamagePerShot() const { return Percent(1) + GetUpgradedSkillValue(0) / 100; }
  int TargetCount() const { return static_cast<int>(Value(2)); }
  int MostShots() const { return static_cast<int>(Value(3)); }
  int UpgradedTargetCount() const { return static_cast<int>(Value(4)); }

  std::string Describe(const std::string& format) const override {
    return skill::Text(format, DamageMultiplier(), DamagePerShot() * 100, TargetCount(), MostShots(),
                       UpgradedTargetCount());
  }

  bool DoPassive() override { return AnyEnemyReady() && StartPassive(); }

  int shotCount = 0;  // Before this one, as far as they count.
};

}  // namespace

std::unique_ptr<CardPassive> MakeSnipper() { return std::make_unique<CardPass_050003_Snipper>(); }
