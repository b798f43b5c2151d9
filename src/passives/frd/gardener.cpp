#include "core/shell/audio_manager.h"
#include "passives/frd/frd.h"
#include "passives/skill_source.h"
#include "passives/skill_steps.h"
#include "passives/skill_text.h"

namespace {

// How much more a wave does to those who are still healthy.
struct HealthyExtra {
  float aboveHealth = 0;
  float factor = 1;
};
constexpr HealthyExtra OnTheWayBack{.aboveHealth = 0.5f, .factor = 1.5f};

// A wave of water runs over the enemies from front to back. From level 1 on it hits healthy cards harder; at level 2 it
// runs back again.
class CardPass_000001_Gardener final : public CardPassive {
 public:
  SkillFields Fields() const override {
    return {.values = {"damage % of attack", "seconds between columns", "extra damage %", "on cards above health %"},
            .points = {"damage_factor", "extra_damage", "threshold_down"}};
  }

  void OnPassiveConnect(int) override {
    effects::Shake();
    const int steps = Enemies().HorizontalCount() + 1;
    const HealthyExtra extra{Threshold(), 1 + ExtraShare()};
    skill::SweepFromFront(Enemies(), 0, Interval(), Splash(PassiveLevel() > 0 ? extra : HealthyExtra()));
    PlaySounds(0, steps);
    if (PassiveLevel() < 2) return;
    const float turn = Interval() * static_cast<float>(steps + 2);
    skill::SweepFromBack(Enemies(), turn, Interval(), Splash(OnTheWayBack));
    PlaySounds(turn, steps);
  }

  std::string GetPassiveUpgradeDescription(const std::string& format, int level) const override {
    return level == 1 ? skill::Text(format, ExtraShare() * 100, Threshold() * 100)
                      : skill::Text(format, DamageMultiplier());
  }

 private:
  float DamageMultiplier() const { return Percent(0) + GetUpgradedSkillValue(0); }
  float Interval() const { return Value(1); }  // Between two columns.
  float ExtraShare() const { return Percent(2) + GetUpgradedSkillValue(1) / 100; }
  float Threshold() const { return std::max(0.f, Percent(3) - GetUpgradedSkillValue(2) / 100); }

  std::string Describe(const std::string& format) const override { return skill::Text(format, DamageMultiplier()); }
  bool DoPassive() override { return AnyEnemyReady() && StartPassive(); }

  skill::PlateAction Splash(HealthyExtra extra) const {
    return [=, source = SkillSource(*card), share = DamageMultiplier()](Plate& plate) {
      if (plate.IsReady()) {
        DamageInfo hit = source.Roll(share);
        if (plate.Target()->HealthPercent() >= extra.aboveHealth) hit.value = hit.value * extra.factor;
        source.Hit(plate, hit);
      }
      effects::Show(GameplayEffectType::BigWaterSplash, plate);
    };
  }

  void PlaySounds(float delay, int count) const {
    for (int i = 0; i < count; ++i) {
      skill::After(delay + Interval() * static_cast<float>(i), {card->CurrentPlate()},
                   [](Plate&) { AudioManager::PlayAudio(AudioId::SFX_Gardener_Skill); });
    }
  }
};

}  // namespace

std::unique_ptr<CardPassive> MakeGardener() { return std::make_unique<CardPass_000001_Gardener>(); }
