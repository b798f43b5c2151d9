#include "core/shell/audio_manager.h"
#include "passives/frd/frd.h"
#include "passives/skill_source.h"
#include "passives/skill_steps.h"
#include "passives/skill_text.h"

namespace {

// Waves of calm run over his own side and heal, then over the enemies and hurt. Each is weaker than the one before;
// from level 1 on, they grow instead, and at level 2 there are more of them.
class CardPass_000005_Monk final : public CardPassive {
 public:
  SkillFields Fields() const override {
    return {.values = {"heal % of attack", "damage % of attack", "seconds between columns", "waves", "waves at level 2",
                       "weaker each wave %"},
            .points = {"heal_factor", "damage_factor"}};
  }

  void OnPassiveConnect(int) override {
    // A column more than there is on each side, and a pause of two.
    const int steps = Friends().HorizontalCount() + Enemies().HorizontalCount() + 4;
    const SkillSource source(*card);
    const Number attack = source.Attack();  // Stays the same for all waves.
    for (int wave = 0; wave < WaveCount(); ++wave) {
      const float start = Interval() * static_cast<float>(steps * wave);
      const float factor = WaveFactor(wave);
      HealFriends(start, attack * (HealMultiplier() * factor));
      HurtEnemies(start, source, attack * (DamageMultiplier() * factor));
    }
  }

  std::string GetPassiveUpgradeDescription(const std::string& format, int) const override { return Describe(format); }

 private:
  float HealMultiplier() const { return Percent(0) + GetUpgradedSkillValue(0); }
  float DamageMultiplier() const { return Percent(1) + GetUpgradedSkillValue(1); }
  float Interval() const { return Value(2); }  // Between two columns.
  int MaxMusicWave() const { return static_cast<int>(Value(3)); }
  int UpgradedMaxMusicWave() const { return static_cast<int>(Value(4)); }
  float WaveDecrease() const { return Percent(5); }

  std::string Describe(const std::string& format) const override {
    return skill::Text(format, HealMultiplier(), DamageMultiplier(), Interval(), MaxMusicWave(), UpgradedMaxMusicWave(),
                       WaveDecrease() * 100);
  }

  bool DoPassive() override {
    StartPassive();
    AudioManager::PlayAudio(AudioId::SFX_Monk_Skill);
    return true;
  }

  int WaveCount() const { return PassiveLevel() > 1 ? UpgradedMaxMusicWave() : MaxMusicWave(); }

  // A growing series ends at full strength. At level 2, the third wave and all after it are a step above that.
  float WaveFactor(int wave) const {
    int stepsBelowFull = wave;
    if (PassiveLevel() > 0) stepsBelowFull = MaxMusicWave() - 1 - wave;
    if (PassiveLevel() > 1 && wave > 1) stepsBelowFull = -1;
    return 1 - WaveDecrease() * static_cast<float>(stepsBelowFull);
  }

  void HealFriends(float start, const Number& amount) const {
    skill::SweepFromBack(Friends(), start, Interval(), [=](Plate& plate) {
      if (plate.IsReady()) return skill::Heal(plate, amount);
      effects::Show(GameplayEffectType::Heal, plate);
      AudioManager::PlayAudio(AudioId::SFX_Heal);
    });
  }

  void HurtEnemies(float start, const SkillSource& source, const Number& damage) const {
    const float turn = start + Interval() * static_cast<float>(Friends().HorizontalCount() + 1);
    skill::SweepFromFront(Enemies(), turn, Interval(), [=](Plate& plate) {
      source.Hit(plate, {damage});
      effects::Show(GameplayEffectType::SlashedImpact, plate);
    });
  }
};

}  // namespace

std::unique_ptr<CardPassive> MakeMonk() { return std::make_unique<CardPass_000005_Monk>(); }
