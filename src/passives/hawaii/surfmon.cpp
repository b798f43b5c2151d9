/*
 * Rolls a wave over the foremost enemy line and counts it, so that the next one hits harder.
 * OnPassiveConnect() fixes the line, the strength and the fall at once; the damage and the count
 * follow in a callback after WaveEffectDelay. The count lives in waveCount from cast to cast, and
 * waveCounter shows it on his plate.
 */
#include <algorithm>

#include "passives/hawaii/hawaii.h"
#include "passives/skill_source.h"
#include "passives/skill_steps.h"
#include "passives/skill_text.h"

namespace {

constexpr float WaveEffectDelay = 0.2f;

// Surfs over the foremost line of the enemies. Every wave in a row is stronger than the last, until he is badly hurt
// and falls off; at level 2 he never does.
class CardPass_040004_Surfmon final : public CardPassive {
 public:
  SkillFields Fields() const override {
    return {.values = {"damage % of attack per wave", "damage % of attack", "waves", "falls off below health %",
                       "damage % of attack per wave at level 1"},
            .points = {"wave_damage", "damage_factor"}};
  }

  void OnPassiveConnect(int) override {
    const Plates line = Enemies().GetForemostLine();
    if (line.empty()) return;
    for (const Plate* plate : line) effects::Show(GameplayEffectType::SurfmonImpact, *plate);
    const bool fallsOff = card->HealthPercent() < FallOffHealth();
    // The count still holds the waves before this one: with 1.0 as base and 0.2 per wave, the
    // first wave does 1.0 times the attack and the fourth 1.6.
    const float share = DamageMultiplier() + SharePerWave(PassiveLevel()) * static_cast<float>(waveCount);
    skill::After(WaveEffectDelay, {card->CurrentPlate()},
                 [=, self = Ref(*this), source = SkillSource(*card)](Plate& own) {
                   effects::Shake();
                   for (Plate* plate : line) {
                     // Time has passed since the line was taken, so a plate may no longer be
                     // ready.
                     if (plate->IsReady()) source.Hit(*plate, source.Roll(share));
                   }
                   // The damage needs just the copied source, but the count belongs to this
                   // object, which may have gone during the delay or the hits.
                   if (self && self->card) self->CountWave(own, fallsOff);
                 });
  }

  std::string GetPassiveUpgradeDescription(const std::string& format, int) const override {
    const float perWave = SharePerWave(1) * 100;
    return skill::Text(format, perWave, DamageMultiplier(), MostWaves(), FallOffHealth(), perWave);
  }

 private:
  float SharePerWave(int level) const { return Percent(level > 0 ? 4 : 0) + GetUpgradedSkillValue(0) / 100; }
  float DamageMultiplier() const { return Percent(1) + GetUpgradedSkillValue(1); }
  int MostWaves() const { return static_cast<int>(Value(2)); }
  float FallOffHealth() const { return Percent(3); }

  std::string Describe(const std::string& format) const override {
    return skill::Text(format, SharePerWave(0) * 100, DamageMultiplier(), MostWaves(), FallOffHealth(),
                       FallOffHealth() * 100);
  }

  bool DoPassive() override { return AnyEnemyReady() && StartPassive(); }

  void CountWave(Plate& own, bool fallsOff) {
    // A fall takes effect after the wave that was rolling, so that one keeps its bonus and the
    // next starts from 0. Otherwise the count stops at the maximum.
    waveCount = fallsOff ? 0 : std::min(waveCount + 1, MostWaves());
    // This overrides the fall, too: from level 2 on, the second wave already has the full bonus.
    if (PassiveLevel() > 1) waveCount = MostWaves();
    // Made with the first counted wave and then kept. If no counter comes back, the next wave
    // tries again.
    if (!waveCounter) {
      waveCounter = effects::ShowCounter(GameplayEffectType::SurfmonWaveCharge, own);
      if (waveCounter) own.AddTargetEffects(*waveCounter);
    }
    if (waveCounter) waveCounter->SetCount(waveCount);
  }

  int waveCount = 0;
  UseRef<ParticleCountPoolObject> waveCounter;
};

}  // namespace

std::unique_ptr<CardPassive> MakeSurfmon() { return std::make_unique<CardPass_040004_Surfmon>(); }
